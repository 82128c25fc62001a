#include "engine/app/Frame.hpp"
#include "engine/assets/BundleFile.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/Template.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Background.hpp"
#include "support/LogRecorder.hpp"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

using namespace engine;
namespace {

enum class Mood { Calm = 3, Wild = 7 };
BOOST_DESCRIBE_ENUM(Mood, Calm, Wild)

struct Outlet {
    std::string name;
    Ref<SceneObject> node;
};
BOOST_DESCRIBE_STRUCT(Outlet, (), (name, node))

class Actor : public Component {
public:
    Mood mood = Mood::Calm;
    Vec2 area;
    float speed = 1;
    std::vector<Outlet> outlets;
    Ref<Actor> friendOfMine;
    Ref<Sprite> face;
    static inline int created = 0;
    void OnCreated() override { ++created; }
    BOOST_DESCRIBE_CLASS(Actor, (Component), (mood, area, speed, outlets, friendOfMine, face), (), ())
};

using V = TemplateValue;
V List(std::initializer_list<V> list) { return {V::List(list)}; }

// Two nodes that refer to each other.
TemplateNode Stage() {
    TemplateNode child{.name = "Child", .rect = RectTransform::Shape{.sizeDelta = {30, 40}}};
    child.components = {{"Actor", true, {{"friendOfMine", {V::Node{0, 1}}}}}};
    TemplateNode root{.name = "Stage", .active = false, .scale = Vec3(2)};
    root.components = {{"Actor",
                        false,
                        {{"mood", {std::string("Wild")}},
                         {"area", List({{std::int64_t(3)}, {4.5}})},
                         {"outlets", List({{V::Record{{"name", {std::string("c")}}, {"node", {V::Node{1, 0}}}}}})},
                         {"face", {V::Asset{{"faces", "Faces", "smile"}}}},
                         {"speed", {std::string("fast")}}}}};
    root.children = {child};
    return root;
}

struct TemplateTest : testing::Test {
    std::string path = (std::filesystem::temp_directory_path() / ("template-" + std::to_string(getpid()))).string();
    void SetUp() override {
        RegisterComponents<Actor>();
        Actor::created = 0;
    }
    void TearDown() override { std::filesystem::remove(path); }
    Ref<Bundle> Open(std::string kind, std::string name) const {
        std::vector<BundleAsset> assets{{kind, name, WriteTemplate(Stage())}};
        std::ofstream(path, std::ios::binary) << PackBundle("stage", assets);
        return OpenBundleNow(path);
    }
};

TEST_F(TemplateTest, KeepsValuesAndReferencesThroughBundleAndCopy) {
    LogRecorder log;
    Ref<SceneObject> stored = Open("template", "Stage")->Load<SceneObject>("Stage");
    ASSERT_TRUE(stored);
    EXPECT_EQ(Actor::created, 0);
    EXPECT_TRUE(log.Has("takes no such \"speed\""));
    EXPECT_FALSE(TheWorld().Find("Stage"));

    Ref<SceneObject> copy = Instantiate(stored);
    EXPECT_FALSE(copy->ActiveSelf());
    EXPECT_EQ(Actor::created, 0);
    copy->SetActive(true);
    Ref<Actor> root = copy->Get<Actor>(), child = copy->Find("Child")->Get<Actor>();
    EXPECT_EQ(Actor::created, 2);
    EXPECT_FALSE(root->Enabled());
    EXPECT_EQ(root->mood, Mood::Wild);
    EXPECT_EQ(root->area, Vec2(3, 4.5f));
    EXPECT_EQ(root->speed, 1);
    ASSERT_EQ(root->outlets.size(), 1u);
    EXPECT_EQ(root->outlets[0].node, &child->Node());
    EXPECT_EQ(child->friendOfMine, root);
    EXPECT_EQ(root->face->Name(), "smile");
    EXPECT_EQ(copy->Find("Child")->transform.Rect().Size(), Vec2(30, 40));
}

TEST_F(TemplateTest, ScenesTakeTheirPlaceWhenAllowed) {
    Open("scene", "Level");
    Ref<SceneObject> old = NewObject("Old"), kept = NewObject("Kept");
    TheWorld().Keep(kept);
    auto run = [](const Own<SceneLoading>& loading) {
        for (int i = 0; i < 10 && !loading->Done(); ++i) {
            FinishBackground();
            RunFrame(0.02);
        }
    };
    Own<SceneLoading> loading = LoadScene("Level");
    int completed = 0;
    loading->completed.Add([&] { ++completed; });
    loading->activationAllowed = false;
    run(loading);
    EXPECT_TRUE(old);
    EXPECT_LT(loading->Progress(), 1);
    loading->activationAllowed = true;
    run(loading);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(loading->Progress(), 1);
    EXPECT_EQ(ActiveSceneName(), "Level");
    EXPECT_FALSE(old);
    EXPECT_TRUE(kept);
    Ref<SceneObject> child = TheWorld().Find("Child");
    ASSERT_TRUE(child);

    const std::size_t roots = TheWorld().Roots().size();
    run(LoadScene("Level", SceneMode::Additive));
    EXPECT_TRUE(child);
    EXPECT_EQ(TheWorld().Roots().size(), roots + 1);
    run(LoadScene("Level"));
    EXPECT_FALSE(child);
    EXPECT_EQ(TheWorld().Roots().size(), roots);

    const std::array both{LoadScene("Level"), LoadScene("Level")};
    run(both[0]);
    EXPECT_FALSE(both[1]->Done()) << "the first one begins";
    run(both[1]);
    EXPECT_EQ(TheWorld().Roots().size(), roots);

    LogRecorder log;
    Own<SceneLoading> missing = LoadScene("Nowhere");
    EXPECT_FALSE(missing->Done());
    run(missing);
    EXPECT_TRUE(missing->Done() && log.Has("There is no scene \"Nowhere\""));
    EXPECT_EQ(ActiveSceneName(), "Level");
}

}
