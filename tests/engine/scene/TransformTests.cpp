#include "engine/scene/SceneObject.hpp"
#include <gtest/gtest.h>

using namespace engine;

TEST(Transform, TurnsAreLeftHanded) {
    Ref<SceneObject> node = NewObject("node");
    node->transform.SetEuler({0, 90, 0});
    EXPECT_EQ(node->transform.Forward(), Vec3(1, 0, 0));
    for (Vec3 euler : {Vec3(10, 20, 30), Vec3(300, 200, 5), Vec3(0, 359, 90)}) {
        node->transform.SetEuler(euler);
        Vec3 back = node->transform.Euler();
        EXPECT_LT(Distance(node->transform.Forward(), FromEuler(back) * Vec3(0, 0, 1)), 1e-4f);
        EXPECT_TRUE(back.x >= 0 && back.y >= 0 && back.z >= 0 && back.x < 360 && back.y < 360 && back.z < 360);
    }
    node->transform.SetEuler({});
    node->transform.SetUp({1, 0, 0});
    EXPECT_LT(Distance(node->transform.Up(), {1, 0, 0}), 1e-5f);
    node->transform.SetUp({});
    EXPECT_LT(Distance(node->transform.Up(), {1, 0, 0}), 1e-5f);
    node->transform.LookAt({0, 0, -5});
    EXPECT_LT(Distance(node->transform.Forward(), {0, 0, -1}), 1e-5f);
}

TEST(Transform, KeepsTheWorldPoseAcrossParentsAndSurvivesScaleZero) {
    Ref<SceneObject> page = NewObject("page"), hidden = NewObject("hidden"), node = NewObject("node", page);
    page->transform.SetPosition({5, 0, 0});
    page->transform.SetLocalScale(Vec3(2));
    node->transform.SetLocalPosition({1, 1, 0});
    node->SetParent(nullptr, KeepPose::World);
    EXPECT_EQ(node->transform.Position(), Vec3(7, 2, 0));
    EXPECT_EQ(node->transform.LocalScale(), Vec3(2));

    hidden->transform.SetLocalScale(Vec3(0));
    node->SetParent(page, KeepPose::World);
    Vec3 position = node->transform.LocalPosition();
    node->SetParent(hidden, KeepPose::World);
    node->SetParent(page, KeepPose::World);
    EXPECT_EQ(node->transform.LocalPosition(), position);
    EXPECT_EQ(node->transform.LocalScale(), Vec3(1));
    EXPECT_THROW(page->SetParent(node, KeepPose::Local), Error);
}

TEST(RectTransform, FollowsItsAnchors) {
    Ref<SceneObject> canvas = NewObject("canvas"), panel = NewObject("panel", canvas), bar = NewObject("bar", panel);
    canvas->transform.MakeRect().SetRootSize({1080, 1920});
    RectTransform& rect = panel->transform.MakeRect();
    rect.Stretch({40, 100}, {40, 300});
    EXPECT_EQ(rect.Size(), Vec2(1000, 1520));
    EXPECT_EQ(rect.OffsetMax(), Vec2(-40, -300));

    RectTransform& top = bar->transform.MakeRect();
    top.SetAnchors({0, 1}, {1, 1});
    top.SetSizeDelta({0, 0});
    top.PinToEdge(Edge::Top, 20, 80);
    EXPECT_EQ(top.Size(), Vec2(1000, 80));
    EXPECT_EQ(bar->transform.LocalPosition(), Vec3(0, 1520 / 2 - 20 - 40, 0));
    canvas->transform.Rect().SetRootSize({540, 1920});
    EXPECT_EQ(top.Size(), Vec2(460, 80));
    top.SetSize({200, 50});
    EXPECT_EQ(top.Size(), Vec2(200, 50));
    EXPECT_EQ(top.Rectangle().Min(), Vec2(-100, -25));

    // Setting the position in code also moves the anchored position.
    bar->transform.SetLocalPosition({10, 0, 0});
    EXPECT_EQ(bar->transform.LocalPosition(), Vec3(10, 0, 0));
    EXPECT_THROW(NewObject("plain")->transform.Rect(), Error);
}
