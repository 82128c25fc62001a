#include "engine/data/Preferences.hpp"
#include "engine/text/Font.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "framework/ui/IUILang.hpp"
#include "framework/ui/LangModule.hpp"
#include "support/LogRecorder.hpp"
#include "support/ScreenTest.hpp"

using namespace GameFramework;

namespace {

constexpr const char* Texts = R"({"Datas":[
    {"id":"Cups","en":"You have {0}\\n{1} cups","ja":"{0}個","zh_cn":"{0}杯"},
    {"id":"Cups","en":"again"},
    {"id":"Name","en":"Tower"}]})";
constexpr const char* Images = R"({"Datas":[{"id":"Logo","en":["logo_en","Common"],"ja":["logo_ja"]}]})";

struct Label : Component, IUILang {
    std::string key, value;
    std::string Key() const override { return key; }
    void SetKey(const std::string& newKey) override { key = newKey; }
    std::string Value() const override { return value; }
    void SetValue(const std::string& newValue) override { value = newValue; }
    void Refresh() override { value = GameFrameEntry::GetModule<LangModule>().Get(key); }
    BOOST_DESCRIBE_CLASS(Label, (Component), (), (), ())
};

struct LangTest : ScreenTest {
    struct Phone : HostServices {
        int code = 0, region = 0;
        int GetLocaleLanguageCode() override { return code; }
        int GetSystemLanguage() override { return region; }
    } phone;

    LangTest() {
        SetHost(&phone);
        ThePreferences().Set("ELangType", nullptr);
    }
    ~LangTest() override {
        SetHost(nullptr);
        ConfigRead::configRes = nullptr;
        AppSetting::PSetting.reset();
        LangModule::GetAPPLangType(Library(ELangType::EN), ELangType::EN);
    }
    static LangModule& lang() { return GameFrameEntry::GetModule<LangModule>(); }
    void OpenTables() {
        AddBundle("data/config", {Text("LanguageConfig", Texts), Text("MLanguageImageConfig", Images)});
        OpenUI();
        GameFrameEntry::GetModule<ResourcesModule>().LoadAsset(
            "data/config", [](Own<ResourcesInfo> info) { ConfigRead::configRes = info; });
        RunUntil([] { return bool(ConfigRead::configRes); });
    }
};

TEST_F(LangTest, TextsAndPicturesComeByKey) {
    LogRecorder log;
    EXPECT_EQ(lang().Get("Name"), "Name");
    EXPECT_TRUE(log.Has("Lang:配置文件AB资源为null"));
    OpenTables();
    lang().SetLocalLangLibrary(Library(ELangType::EN), ELangType::EN);

    EXPECT_EQ(lang().Get("Name"), "Tower");
    EXPECT_EQ(lang().Get("Lost"), "Lost");
    EXPECT_EQ(lang().Get("Name", ELangType::JA), "");
    EXPECT_EQ(lang().Get("Name", ELangType(77)), "Name");
    EXPECT_EQ(lang().Get("Cups"), "You have {0}\n{1} cups");
    EXPECT_EQ(lang().Get("Cups", ELangType::EN), "You have {0}\\n{1} cups");
    EXPECT_EQ(lang().GetFormat("Cups", 3, "silver"), "You have 3\nsilver cups");
    EXPECT_EQ(lang().GetFormat("Cups", 3), "You have 3\n{1} cups");
    EXPECT_EQ(lang().GetFormat("Cups", ELangType::JA, 3), "3個");
    EXPECT_EQ(Lang{"Name"}.Value(), "Tower");
    EXPECT_TRUE(log.Has("表[语言表]中有相同键(Cups)"));

    EXPECT_EQ(lang().GetImageData("Logo"), (std::vector<std::string>{"logo_en", "Common"}));
    EXPECT_EQ(lang().GetImageData("Lost"), (std::vector<std::string>{"", ""}));
}

TEST_F(LangTest, AChoiceShowsAtOnceAndLasts) {
    OpenTables();
    lang().SetLocalLangLibrary(Library(ELangType::EN) | Library(ELangType::JA), ELangType::EN);
    Ref<SceneObject> hidden = NewObject("hidden", canvas);
    hidden->SetActive(false);
    Ref<Label> label = hidden->Add<Label>();
    label->key = "Cups";
    lang().SetLangType(ELangType::JA);
    EXPECT_EQ(label->value, "{0}個");
    EXPECT_EQ(TextLanguage(), "ja");
    EXPECT_EQ(LangModule::GetAPPLangType(Library(ELangType::EN), ELangType::EN), ELangType::JA);

    lang().SetLocalLangLibrary(Library(ELangType::EN), ELangType::EN);
    lang().SetLangType(ELangType::KO);
    EXPECT_EQ(lang().LangType(), ELangType::EN);
    EXPECT_EQ(LangModule::LangTypeStatic, ELangType::JA);
}

TEST_F(LangTest, TheFirstStartSpeaksTheLanguageOfTheDevice) {
    using enum ELangType;
    constexpr LocalELangLibrary english = Library(EN), taiwan = Library(EN) | Library(ZH_TW),
                                all = static_cast<LocalELangLibrary>(-1);
    struct {
        int code;
        LocalELangLibrary library;
        ELangType otherwise, expected;
    } cases[] = {{1, all, EN, ZH_CN},       {1, taiwan, EN, ZH_TW}, {1, english, EN, EN},      {6, all, EN, SP},
                 {7, all, EN, SP},          {12, all, JA, JA},      {12, english, EN, EN},     {-1, all, KO, KO},
                 {12, Library(KO), JA, JA}, {27, all, EN, Sv},      {11, taiwan, ZH_TW, ZH_TW}};
    for (const auto& each : cases) {
        phone.code = each.code;
        EXPECT_EQ(LangModule::GetAPPLangType(each.library, each.otherwise), each.expected) << each.code;
    }
    ThePreferences().Set("ELangType", 21); // not a language
    EXPECT_EQ(LangModule::GetAPPLangType(all, EN), JA);

    // The project's own settings come first, if they are valid.
    AppSetting::PSetting = ProjectSetting{.langLibrary = 5, .defaultLang = 2};
    EXPECT_EQ(LangModule::GetAPPLangType(all, KO), EN);
    for (ProjectSetting broken : {ProjectSetting{5, 15}, {5, -1}, {0, 2}, {0x7FFF, 2}, {0x7FFFFFFF, 2}, {-2, 2}})
        EXPECT_FALSE(broken.VerifyLangValue()) << broken.langLibrary;
    EXPECT_TRUE((ProjectSetting{-1, 2}.VerifyLangValue()));
}

TEST_F(LangTest, OnceNotAChinesePhoneNeverOne) {
    phone.code = phone.region = 1;
    LangModule::IsChinaPhone = true;
    lang().SetLocalLangLibrary(Library(ELangType::ZH_CN), ELangType::EN);
    EXPECT_TRUE(LangModule::IsChinaPhone);
    phone.region = 0;
    EXPECT_FALSE(LangModule::CheckIsChinaPhone());
    phone.region = 1;
    EXPECT_FALSE(LangModule::CheckIsChinaPhone());
}

}
