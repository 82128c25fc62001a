#include "engine/render/SpriteRenderer.hpp"
#include "engine/scene/World.hpp"
#include "framework/media/EffectModule.hpp"
#include "support/TestContent.hpp"

using namespace GameFramework;

namespace {

struct EffectTest : ContentTest {
    static EffectModule& Effects() { return GameFrameEntry::GetModule<EffectModule>(); }
    Ref<SceneObject> parent = NewObject("Parent");

    EffectTest() {
        for (const char* folder : {"ui", "fly", "scene"}) {
            TemplateNode node{.name = "Glow", .components = {{"SpriteRenderer"}}};
            AddBundle(std::string("effect/") + folder + "/glow.prefab", {{"template", "Glow", WriteTemplate(node)}});
        }
        OpenContent();
        Effects().SetEffectData({{1, {1, 3, "Glow", 2}},
                                 {2, {2, 0, "Glow", 0}},
                                 {3, {3, 1, "Glow", 0}},
                                 {4, {4, 2, "Glow"}},
                                 {5, {5, 3, "None"}}});
    }
    Ref<SceneObject> Shown(int uid) {
        RunUntil([&] { return Effects().Get(uid) && Effects().Get(uid)->sceneObject; });
        return Effects().Get(uid)->sceneObject;
    }
};

}

TEST_F(EffectTest, TheyStandWhereTheyAreShownAndEndInTime) {
    parent->SetLayer(5);
    int first = Effects().Show(1, {1, 2, 3}, parent, EffectModule::TopLayer, 5);
    int second = Effects().Show(2, parent);
    EXPECT_EQ(second, first + 1);
    Ref<SceneObject> glow = Shown(first);
    EXPECT_EQ(glow->Parent(), parent);
    EXPECT_EQ(glow->transform.LocalPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(glow->Get<SpriteRenderer>()->sortingLayer, SortingLayer::Top);
    EXPECT_EQ(glow->Get<SpriteRenderer>()->sortingOrder, 5);
    for (int i = 0; i < 110; ++i) Frame(0.02);
    EXPECT_FALSE(Effects().Get(first));
    EXPECT_FALSE(glow);
    // In the scene it is drawn among the models, for the cameras that see its parent.
    EXPECT_EQ(Shown(second)->Get<SpriteRenderer>()->sortingOrder, 0);
    EXPECT_EQ(Shown(second)->Layer(), 5);
    Effects().Close(second);
    Effects().Close(second);
    Frame();
    EXPECT_EQ(parent->ChildCount(), 0u);
    EXPECT_EQ(Effects().GetEffectDuration(second), 0);
}

TEST_F(EffectTest, ClosedWhileLoadingTheyNeverAppear) {
    int uid = Effects().Show(1, parent);
    Effects().Close(uid);
    int orphan = Effects().Show(1, parent);
    DestroyNow(parent);
    int missing = Effects().Show(5), unknown = Effects().Show(99), anchorless = Effects().Show(4);
    RunUntil([&] { return !Effects().Get(orphan) && !Effects().Get(missing); });
    EXPECT_FALSE(TheWorld().Find("Glow"));
    EXPECT_EQ(unknown, 0);
    EXPECT_EQ(anchorless, 0);
}

TEST_F(EffectTest, TheyEndWithTheScene) {
    Ref<SceneObject> inScene = Shown(Effects().Show(1)), onScreen = Shown(Effects().Show(1, parent));
    Effects().ClearScene();
    Frame();
    EXPECT_FALSE(inScene);
    EXPECT_TRUE(onScreen);
    EXPECT_TRUE(Shown(Effects().Show(1))) << "in the next one they are seen again";
}

TEST_F(EffectTest, FlyingOnesReachTheirTarget) {
    int uid = Effects().Show(3, {}, {}, {0, -10, 0}, 0.5f, parent, EffectModule::TopLayer, 1);
    Ref<SceneObject> glow = Shown(uid);
    EXPECT_LT(Distance(glow->transform.Up(), {0, -1, 0}), 1e-4f);
    Vec3 last;
    for (int i = 0; i < 40 && glow; ++i) {
        last = glow->transform.Position();
        Frame(0.02);
    }
    EXPECT_NEAR(last.y, -10, 0.1);
    EXPECT_FALSE(Effects().Get(uid));
}
