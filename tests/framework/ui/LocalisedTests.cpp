#include "engine/assets/Sprite.hpp"
#include "engine/text/Font.hpp"
#include "engine/ui/Image.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIExtension.hpp"
#include "framework/ui/lang/LangFont.hpp"
#include "framework/ui/lang/MLangImage.hpp"
#include "framework/ui/lang/NonBreakSpaceText.hpp"
#include "framework/ui/lang/TextSpaceSetting.hpp"
#include "framework/ui/lang/UILangText.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"
#include "support/TestFonts.hpp"

using namespace GameFramework;

namespace {

struct LocalisedTest : ContentTest {
    LangModule& lang = GameFrameEntry::GetModule<LangModule>();
    Ref<SceneObject> node = NewObject("node");

    // An atlas with two sprites of 8 x 8 and 16 x 8 pixels.
    void AddAtlas(const std::string& name, const std::string& small, const std::string& wide) {
        const std::vector<SpriteData> sprites = {{small, "page", {0, 0, 8, 8}}, {wide, "page", {0, 8, 16, 8}}};
        AddBundle(
            "uiatlas/" + ToLower(name) + ".spriteatlas",
            {{"atlas", name, WriteAtlas(sprites)}, {"texture", "page", WriteTexture(16, 16, std::vector<Pixel>(256))}});
    }
    static std::string Shown(Ref<Image> image) { return image->GetSprite() ? image->GetSprite()->Name() : "none"; }
    void ExpectShown(Ref<Image> image, const std::string& sprite) {
        RunUntil([&] { return Shown(image) == sprite; });
    }
    void Wait() {
        for (int i = 0; i < 20; ++i) Frame();
    }
};

}

TEST_F(LocalisedTest, TextsFollowTheirKeyAndLanguage) {
    lang.SetLangData(
        {{"Arena", {.id = "Arena", .zh_cn = "竞技场", .en = "Arena!"}}, {"Shop", {.id = "Shop", .zh_cn = "商店"}}});
    Ref<engine::Text> text = node->Add<engine::Text>();
    Ref<RichLangText> label = node->Add<RichLangText>();
    EXPECT_EQ(label->Value(), "");
    label->SetKey("Arena");
    RunFrame(0.02);
    EXPECT_EQ(text->GetText(), "竞技场");
    label->SetValue("3:05");
    label->SetKey("Arena");
    EXPECT_EQ(text->GetText(), "3:05");
    label->Refresh();
    EXPECT_EQ(text->GetText(), "竞技场");
    label->SetKey("Shop");
    EXPECT_EQ(label->Value(), "商店");
    label->SetKey("Missing.Key");
    EXPECT_EQ(text->GetText(), "Missing.Key");
}

TEST_F(LocalisedTest, TextsAreFilledBeforeTheyAreSeenUnlessCodeHasSetThem) {
    lang.SetLangData({{"Arena", {.id = "Arena", .zh_cn = "竞技场"}}});
    for (bool isSet : {false, true}) {
        Ref<SceneObject> tab = NewObject("tab");
        tab->SetActive(false);
        Ref<engine::Text> text = tab->Add<engine::Text>();
        tab->Add<UILangText>()->SetKey("Arena");
        if (isSet) text->SetText("3 cups");
        tab->SetActive(true);
        EXPECT_EQ(text->GetText(), isSet ? "3 cups" : "竞技场");
    }
}

TEST_F(LocalisedTest, SpacesDoNotBreakLines) {
    Ref<engine::Text> text = node->Add<engine::Text>();
    node->Add<NonBreakSpaceText>();
    text->SetText("a b c d");
    EXPECT_EQ(text->GetText(), "a\u00A0b\u00A0c\u00A0d");
}

TEST_F(LocalisedTest, LongSentencesGetBlanksWhereTheirLinesEnd) {
    TestFonts fonts;
    auto text = node->Add<engine::Text>();
    text->SetFont(fonts.chinese);
    text->SetSize(40);
    const float letter = fonts.chinese->Advance(U'塔', 40);
    node->transform.MakeRect().SetSize({letter * 3.5f, 200});
    text->SetText("塔塔");
    node->Add<TextSpaceSetting>();
    Frame();
    const std::pair<const char*, const char*> cases[] = {
        {"塔塔塔塔塔塔塔", "塔塔塔 塔塔塔 塔"}, // the second full line, too
        {"塔塔塔。塔", "塔塔塔。 塔"},
        {"塔塔<color=red>塔</color>塔", "塔塔<color=red>塔</color> 塔"},
        {"塔塔塔\n塔塔塔", "塔塔塔\n塔塔塔"},
        {"塔塔", "塔塔"},
        {"塔塔塔塔", "塔塔塔 塔"},
    };
    for (const auto& [source, spaced] : cases) {
        text->SetText(source);
        EXPECT_EQ(text->GetText(), spaced);
    }
    node->SetActive(false);
    EXPECT_EQ(text->GetText(), "塔塔塔塔");
}

TEST_F(LocalisedTest, PicturesFollowTheirKey) {
    AddAtlas("Titles", "title_cn", "wide_cn");
    OpenContent();
    auto row = [](std::vector<std::string> names) { return ImageData{.zh_cn = std::move(names)}; };
    lang.SetImageData({{"title", row({"title_cn", "Titles"})},
                       {"wide", row({"wide_cn", "Titles"})},
                       {"short", row({"title_cn"})},
                       {"empty", row({"", ""})}});
    Ref<Image> image = node->Add<Image>();
    Ref<MLangImage> picture = node->Add<MLangImage>();
    picture->SetKey("title"); // the picture appears when the component starts
    ExpectShown(image, "title_cn");
    EXPECT_EQ(image->Area().Size(), Vec2(8));
    picture->SetKey("wide");
    ExpectShown(image, "wide_cn");
    EXPECT_EQ(image->Area().Size(), Vec2(16, 8));

    LogRecorder log;
    picture->SetKey("short");
    picture->Refresh();
    Wait();
    EXPECT_EQ(Shown(image), "wide_cn");
    EXPECT_TRUE(log.Has("str0:title_cn"));
    EXPECT_FALSE(log.Has("str1:"));
}

TEST_F(LocalisedTest, TheLastPictureAskedForIsShown) {
    AddAtlas("Old", "old", "older");
    AddAtlas("New", "new", "newer");
    OpenContent();
    Ref<Image> image = node->Add<Image>(), gone = NewObject("gone")->Add<Image>();
    LogRecorder log;
    SetSprite(image, "old", "Old");
    SetSpriteNow(image, "new", "New"); // overtakes the first
    SetSprite(gone, "old", "Old");
    DestroyNow(gone);
    SetSprite(gone, "old", "Old");
    ExpectShown(image, "new");
    Wait();
    EXPECT_EQ(Shown(image), "new");
    EXPECT_TRUE(log.lines.empty() || !log.Has("加载失败"));

    SetSprite(image, "no such sprite", "Old");
    ExpectShown(image, "none");
}

TEST_F(LocalisedTest, TheFontFollowsTheLanguageOfTheStart) {
    AddBundle("font/defaultnullfont.otf", {{"font", "defaultNullFont", WriteFont({}, {})}});
    OpenContent();
    LangFont::SetLangFont();
    RunUntil([] {
        for (const Ref<Bundle>& bundle : OpenBundles())
            if (Ref<Font> font = bundle->Load<Font>("defaultNullFont"))
                return font->FallbackNames() == std::vector<std::string>{"HYYaKuHeiW"};
        return false;
    });
}
