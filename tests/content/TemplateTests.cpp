#include "engine/app/Frame.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/scene/SceneObject.hpp"
#include "support/LogRecorder.hpp"
#include "tools/content/Catalogue.hpp"
#include "tools/content/templates/ImportTemplate.hpp"
#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
namespace {

enum class Mood { Calm, Wild };
BOOST_DESCRIBE_ENUM(Mood, Calm, Wild)

struct Call {
    std::string Name;
    Ref<SceneObject> Object;
};
BOOST_DESCRIBE_STRUCT(Call, (), (Name, Object))

// Stands in for a picture on a screen.
class Face : public Component {
public:
    Mood mood = Mood::Calm;
    Color color;
    Vec2 extent;
    Ref<Sprite> sprite;
    Ref<Face> other;
    std::vector<Call> outlets;
    std::vector<int> numbers;

private:
    std::string text_;
    BOOST_DESCRIBE_CLASS(Face, (Component), (mood, color, extent, sprite, other, outlets, numbers), (), (text_))
    friend struct TemplateSourceTest;
};

struct TemplateSourceTest : testing::Test {
    content::fs::path root = content::fs::temp_directory_path() / ("templates-" + std::to_string(getpid()));
    content::Catalogue catalogue;

    void SetUp() override {
        RegisterComponents<Face>();
        Write("theme.json", R"({"colors": {"good": "#00FF00"}, "sizes": {"badge": [60, 40]}})");
        Write("ui/common.parts", R"(
part face mood=Calm text key : node
  Face mood={mood} text="{text}"
part badge color=good : face.Wild area={sizes.badge}
  color={color}
part list : node
  node view fill 10
    slot
  face bar right 8x*
  Face other=bar
)");
        std::vector<std::string> sprites{"gem stone", "gem"};
        catalogue.AddInside("atlas", "", {"uiatlas/common.vessa3d", "Common", ""}, sprites);
        catalogue.SetTexts({{"Menu.Play", "Play"}});
    }
    void TearDown() override { content::fs::remove_all(root); }

    void Write(const std::string& file, const std::string& text) const {
        content::fs::create_directories((root / "content" / file).parent_path());
        std::ofstream(root / "content" / file) << text;
    }
    std::vector<std::string> Faults(const std::string& text) {
        Write("ui/Test.prefab", text);
        content::Import import(root, root / "content/ui/Test.prefab", &catalogue);
        content::ImportTemplate(import);
        std::vector<std::string> faults;
        for (const content::Problem& problem : import.problems)
            faults.push_back(std::to_string(problem.line) + ": " + problem.text);
        if (faults.empty()) assets_.assign(import.assets.begin(), import.assets.end());
        return faults;
    }
    // Loads the template as the game does.
    Ref<SceneObject> Load(const std::string& text) {
        EXPECT_THAT(Faults(text), testing::IsEmpty());
        std::ofstream(root / "bundle", std::ios::binary) << PackBundle("test", assets_);
        Ref<Bundle> bundle = OpenBundleNow((root / "bundle").string());
        return bundle ? Instantiate(bundle->Load<SceneObject>("Test")) : nullptr;
    }
    static std::string TextOf(Ref<Face> face) { return face->text_; }

private:
    std::vector<BundleAsset> assets_;
};

TEST_F(TemplateSourceTest, PartsBecomeNodesWithComponentsAndValues) {
    LogRecorder log;
    Ref<SceneObject> root = Load(R"(
face 1000x2000 off
  outlets=outlets numbers=[3 4]     # the nodes with names of their own
  badge.#FF0000 first top left 10,20 "two {0} words"
  badge second @Menu.Play
    Face sprite="gem stone" other=first extent=3,4
  list rows bottom *-100x300 0,50
    face mood=Wild sprite=Common/gem
  /rows/bar scrollbar 20x*
)");
    ASSERT_TRUE(root);
    EXPECT_TRUE(log.lines.empty());
    EXPECT_EQ(root->Name(), "Test");
    EXPECT_FALSE(root->ActiveSelf());
    Ref<Face> face = root->Get<Face>(), first = root->Find("first")->Get<Face>(),
              second = root->Find("second")->Get<Face>();
    ASSERT_EQ(face->outlets.size(), 4u);
    EXPECT_EQ(face->outlets[2].Name, "rows");
    EXPECT_EQ(face->outlets[0].Object, &first->Node());
    EXPECT_EQ(face->numbers, (std::vector<int>{3, 4}));

    EXPECT_EQ(TextOf(first), "two {0} words");
    EXPECT_EQ(first->mood, Mood::Wild);
    EXPECT_EQ(first->color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(first->Node().transform.Rect().Size(), Vec2(60, 40));
    EXPECT_EQ(first->Node().transform.Position(), root->transform.Position() + Vec3(-500 + 10 + 30, 1000 - 20 - 20));
    EXPECT_EQ(TextOf(second), "Play");
    EXPECT_EQ(second->color, (Color{0, 1, 0, 1}));
    EXPECT_EQ(second->sprite->Name(), "gem stone");
    EXPECT_EQ(second->other, first);
    EXPECT_EQ(second->extent, Vec2(3, 4));

    Ref<SceneObject> rows = root->Find("rows");
    EXPECT_EQ(rows->transform.Rect().Size(), Vec2(900, 300));
    EXPECT_EQ(rows->transform.Rect().OffsetMin(), Vec2(50, 50));
    EXPECT_EQ(rows->Find("view/face")->transform.Rect().Size(), Vec2(880, 280));
    EXPECT_EQ(rows->Find("scrollbar")->transform.Rect().Size(), Vec2(20, 300));
    EXPECT_EQ(rows->Get<Face>()->other, rows->Find("scrollbar")->Get<Face>()); // the part calls it "bar"
}

TEST_F(TemplateSourceTest, OtherTemplatesAreUsedWithChanges) {
    Write("ui/Row.prefab", "face 300x80 off\n  outlets=outlets\n  badge icon\n");
    catalogue.Add("template", "", {"ui/row.prefab.vessa3d", "Row", ""}, root / "content/ui/Row.prefab");
    Ref<SceneObject> root =
        Load("face\n  outlets=outlets\n  use Row top\n  use Row last bottom\n    /icon \"9\" mood=Calm\n");
    ASSERT_TRUE(root);
    Ref<SceneObject> last = root->Find("last");
    EXPECT_TRUE(last->ActiveSelf());
    EXPECT_EQ(last->Find("icon")->Get<Face>()->mood, Mood::Calm);
    EXPECT_EQ(TextOf(last->Find("icon")->Get<Face>()), "9");
    EXPECT_EQ(root->Find("Row/icon")->Get<Face>()->mood, Mood::Wild);
    // Each template knows its own names.
    EXPECT_EQ(root->Get<Face>()->outlets.size(), 1u);
    EXPECT_EQ(last->Get<Face>()->outlets[0].Object, last->Find("icon"));
}

TEST(CatalogueTest, NamesLeadToTheNearestAsset) {
    content::Catalogue catalogue;
    auto add = [&](const std::string& game, const std::string& bundle) {
        catalogue.Add("texture", game, {bundle + ".png.vessa3d", "Flag", ""});
    };
    auto find = [&](std::string_view name, const std::string& game) {
        try {
            std::string bundle = catalogue.Find("texture", name, game).bundle;
            return bundle.substr(0, bundle.find('.'));
        } catch (const Error& error) {
            return std::string(error.what());
        }
    };
    add("Three", "textures/d/flag");
    EXPECT_EQ(find("Flag", "One"), "the texture \"Flag\" belongs to Three alone");
    EXPECT_EQ(find("Textures/D/Flag", "One"), "the texture \"Textures/D/Flag\" belongs to Three alone");
    add("resources", "resources");
    EXPECT_EQ(find("Flag", "One"), "resources");
    add("", "textures/a/flag");
    add("One", "textures/b/flag");
    EXPECT_EQ(find("Flag", "One"), "textures/b/flag");
    EXPECT_EQ(find("a/Flag", "One"), "textures/a/flag");
    EXPECT_EQ(find("Flag", "Two"), "textures/a/flag");
    EXPECT_EQ(find("Flag", "resources"), "resources");
    EXPECT_EQ(find("a/Flag", "resources"), "the texture \"a/Flag\" belongs to the games alone");
    add("", "textures/c/flag");
    EXPECT_EQ(find("Flag", ""), "\"Flag\" may be textures/a/flag or textures/c/flag: write more of the path");
    EXPECT_EQ(find("c/Flag", ""), "textures/c/flag");
}

TEST_F(TemplateSourceTest, FaultsNameTheirLineAndWhatIsAllowed) {
    auto expect = [&](const std::string& line, const std::string& fault) {
        EXPECT_THAT(Faults("face\n  " + line + "\n"), testing::ElementsAre(testing::HasSubstr("2: " + fault))) << line;
    };
    expect("bagde", "there is no part \"bagde\"; allowed: badge, face, list");
    expect("Fase", "there is no component Fase");
    expect("Face colour=good", "Face has no \"colour\"; allowed: color");
    expect("face colour=good", "nothing here takes \"colour\"");
    expect("Face color=god", "color=: there is no colour \"god\"; allowed: good, or #RRGGBB");
    expect("Face mood=Sad", "mood=: there is no Mood \"Sad\"; allowed: Calm, Wild");
    expect("face sprite=gme", "sprite=: there is no sprite \"gme\"; allowed: gem, gem stone");
    expect("face other=nobody", "other=: there is no node \"nobody\" in this template");
    expect("face extent=1,2,3", "extent=: \"1,2,3\" is no vector of 2 numbers");
    expect("face numbers=[1 x]", "numbers=: \"x\" is no whole number");
    expect("badge @Menu.Plya", "there is no text \"Menu.Plya\"; allowed: Menu.Play");
    expect("badge one two", "\"two\" is too much");
    expect("/nobody off", "there is no node \"nobody\" below");
    expect("face \"never closed", "a closing quote is missing");
    expect("face {nothing}", "{nothing} is neither a parameter here nor in the theme");
    // All errors at once. Those in a part are reported where it is used.
    Write("ui/more.parts", "part size of=badge : node area={sizes.{of}}\npart bad : face\n  Face x=1\n");
    EXPECT_THAT(Faults("face\n  bad\n  size.bagde\n  Face y=2\n"),
                testing::ElementsAre(
                    testing::AllOf(testing::StartsWith("2: Face has no \"x\""), testing::EndsWith("(more.parts:3)")),
                    "3: the theme has no sizes \"bagde\"; allowed: badge (more.parts:1)",
                    testing::StartsWith("4: Face has no \"y\"")));
}

}
