#include "engine/animation/Tween.hpp"
#include "engine/app/Frame.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/Image.hpp"
#include "support/LogRecorder.hpp"
#include <gtest/gtest.h>

namespace engine {
namespace {

void Pass(double seconds, int frames = 1) {
    for (int i = 0; i < frames; ++i) RunFrame(seconds);
}

float X(Ref<SceneObject> node) { return node->transform.LocalPosition().x; }

TEST(Tween, StartsAtItsFirstStepAndEndsExactly) {
    Ref<SceneObject> node = NewObject("Node");
    int done = 0;
    MoveLocalTo(node, {10, 0, 0}, 0.5).SetEase(Ease::Linear).OnDone([&] { ++done; });
    node->transform.SetLocalPosition({2, 0, 0}); // before the first step
    Pass(0);
    EXPECT_FLOAT_EQ(X(node), 2);
    Pass(0.1, 4);
    EXPECT_NEAR(X(node), 8.4, 1e-5);
    EXPECT_EQ(done, 0);
    Pass(0.1);
    EXPECT_FLOAT_EQ(X(node), 10);
    EXPECT_EQ(done, 1);
    Pass(0.1);
    EXPECT_EQ(done, 1);
}

TEST(Tween, FollowsScaledTimeUnlessToldOtherwise) {
    Ref<SceneObject> node = NewObject("Node");
    MoveLocalTo(node, Coordinate::X, 1, 1).SetEase(Ease::Linear);
    MoveLocalTo(node, Coordinate::Y, 1, 1).SetEase(Ease::Linear).SetUnscaled();
    Pass(0);
    Time().SetScale(0);
    Pass(0.25, 2);
    EXPECT_EQ(node->transform.LocalPosition(), Vec3(0, 0.5f, 0));
    Time().SetScale(1);
    Pass(0.25);
    EXPECT_EQ(node->transform.LocalPosition(), Vec3(0.25f, 0.75f, 0));
}

TEST(Tween, OfNoLengthEndsInTheSameFrame) {
    Ref<SceneObject> node = NewObject("Node");
    bool done = false;
    ScaleTo(node, 3, 0).OnDone([&] { done = true; });
    EXPECT_FALSE(done);
    Pass(0.02);
    EXPECT_TRUE(done);
    EXPECT_EQ(node->transform.LocalScale(), Vec3(3));
}

TEST(Tween, SaysOnceThatItIsGone) {
    struct Case {
        const char* how;
        std::function<void(Ref<SceneObject>, Tween)> end;
        int done;
    };
    const Case cases[] = {
        {"runs out", [](auto, auto) { Pass(0.3, 5); }, 1},
        {"killed", [](auto, Tween tween) { tween.Kill(); }, 0},
        {"killed by target", [](Ref<SceneObject> node, auto) { KillTweens(node); }, 0},
        {"killed by id", [](auto, auto) { KillTweens("fly"); }, 0},
        {"completed", [](auto, Tween tween) { tween.Complete(); }, 1},
        {"target destroyed", [](Ref<SceneObject> node, auto) { Destroy(node), Pass(0.1, 2); }, 0},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.how);
        LogRecorder log;
        Ref<SceneObject> node = NewObject("Node");
        int done = 0, ended = 0;
        Tween tween = MoveTo(node, {1, 0, 0}, 1).SetId("fly").OnDone([&] { ++done; }).OnEnded([&] { ++ended; });
        Pass(0.1, 2);
        EXPECT_TRUE(tween.Exists());
        each.end(node, tween);
        EXPECT_FALSE(tween.Exists());
        tween.Kill();
        tween.Complete();
        Pass(0.1, 20);
        EXPECT_EQ(done, each.done);
        EXPECT_EQ(ended, 1);
        EXPECT_TRUE(log.lines.empty());
    }
}

TEST(Tween, LoopsFromTheStartValue) {
    Ref<SceneObject> node = NewObject("Node");
    node->transform.SetLocalPosition({10, 0, 0});
    int done = 0;
    MoveLocalTo(node, Coordinate::X, 20, 1).SetEase(Ease::Linear).SetLoops(2).OnDone([&] { ++done; });
    Pass(0);
    Pass(0.25, 6);
    EXPECT_FLOAT_EQ(X(node), 15);
    EXPECT_EQ(done, 0);
    Pass(0.25, 2);
    EXPECT_FLOAT_EQ(X(node), 20);
    EXPECT_EQ(done, 1);
}

TEST(Tween, SequenceRunsItsStepsInOrder) {
    Ref<SceneObject> node = NewObject("Node");
    std::string log;
    Sequence steps;
    steps.Append(MoveLocalTo(node, Coordinate::X, 4, 0.2).SetEase(Ease::Linear).OnDone([&] { log += 'a'; }))
        .Join(MoveLocalTo(node, Coordinate::Y, 1, 0.1).OnDone([&] { log += 'b'; }))
        .Wait(0.1)
        .Call([&] { log += 'c'; })
        .Append(MoveLocalTo(node, Coordinate::X, 0, 0.2).SetEase(Ease::Linear));
    steps.SetLoops(2).OnDone([&] { log += 'd'; });
    Pass(0);
    Pass(0.1, 4);
    EXPECT_EQ(log, "bac");
    EXPECT_FLOAT_EQ(X(node), 2);
    Pass(0.1, 2);
    EXPECT_FLOAT_EQ(X(node), 2) << "the second loop has begun at the first start value";
    Pass(0.3, 2);
    EXPECT_EQ(log, "bacbacd") << "a long frame skips nothing";
    EXPECT_FLOAT_EQ(X(node), 0);

    Sequence empty;
    empty.OnDone([&] { log = "empty"; });
    Pass(0.1);
    EXPECT_EQ(log, "empty");
}

TEST(Tween, SequenceEndsSilentlyWithATargetThatItNeeds) {
    Ref<SceneObject> first = NewObject("First"), second = NewObject("Second");
    int done = 0, ended = 0;
    auto start = [&] {
        Sequence steps;
        steps.Append(MoveTo(first, {1, 0, 0}, 0.1)).Append(MoveTo(second, {1, 0, 0}, 0.5)).Call([&] { ++done; });
        steps.OnDone([&] { ++done; }).OnEnded([&] { ++ended; });
    };
    start();
    Pass(0.1, 3);
    KillTweens(first); // no longer needed
    EXPECT_EQ(ended, 0);
    KillTweens(second);
    EXPECT_EQ(ended, 1);
    start();
    Pass(0.1, 1);
    Destroy(second);
    Pass(0.1, 8);
    EXPECT_EQ(ended, 2);
    EXPECT_EQ(done, 0);
}

TEST(Tween, TurnsTheShortWayOrAllTheWay) {
    Ref<SceneObject> node = NewObject("Wheel");
    auto angle = [&] { return node->transform.LocalEuler().z; };
    node->transform.SetLocalEuler({0, 0, 350});
    RotateLocalTo(node, {0, 0, 10}, 1).SetEase(Ease::Linear);
    Pass(0);
    Pass(0.25, 3);
    EXPECT_NEAR(angle(), 5, 0.01);
    Pass(0.25);
    SpinTo(node, {0, 0, 730}, 1).SetEase(Ease::Linear);
    Pass(0);
    Pass(0.25, 1);
    EXPECT_NEAR(angle(), 190, 0.01);
    Pass(0.25, 3);
    EXPECT_NEAR(angle(), 10, 0.01);
}

TEST(Tween, FadesAndColoursPictures) {
    Ref<Image> image = NewObject("Picture")->Add<Image>();
    Ref<CanvasGroup> group = image->Node().Add<CanvasGroup>();
    image->SetColor({1, 0, 0, 1});
    FadeTo(image, 0, 1).SetEase(Ease::Linear);
    FadeTo(group, 0.5f, 0.25);
    Pass(0);
    image->SetColor({0, 1, 0, 1}); // a fade leaves the colour to other code
    Pass(0.25);
    EXPECT_EQ(image->GetColor(), (Color{0, 1, 0, 0.75f}));
    EXPECT_EQ(group->Alpha(), 0.5f);
    KillTweens(image);
    ColorTo(image, {1, 1, 1, 0}, 0);
    Pass(0.25);
    EXPECT_EQ(image->GetColor(), (Color{1, 1, 1, 0}));
}

TEST(Tween, ErrorsEndOnlyTheirOwnCall) {
    Ref<SceneObject> node = NewObject("Node");
    LogRecorder log;
    int steps = 0;
    MoveTo(node, {1, 0, 0}, 0).OnDone([] { throw Error("broken handler"); });
    Animate(node, 0, 1, 1, [](float) { throw Error("broken setter"); });
    Animate(node, 0, 1, 1, [&](float) { ++steps; });
    Pass(0.1, 3);
    EXPECT_TRUE(log.Has("broken handler"));
    EXPECT_TRUE(log.Has("broken setter"));
    EXPECT_EQ(log.lines.size(), 2);
    EXPECT_EQ(steps, 3);
}

TEST(Ease, CurvesRunFromZeroToOneAndKeepTheirShape) {
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        EXPECT_NEAR(Eased(static_cast<Ease>(i), 0), 0, 0.002) << i;
        EXPECT_NEAR(Eased(static_cast<Ease>(i), 1), 1, 0.002) << i;
    }
    struct Case {
        Ease ease;
        float at, way;
    };
    const Case cases[] = {
        {Ease::OutQuad, 0.5f, 0.75f},       {Ease::InOutQuad, 0.25f, 0.125f},  {Ease::OutSine, 0.5f, 0.70711f},
        {Ease::InQuart, 0.5f, 0.0625f},     {Ease::OutExpo, 0.5f, 0.96875f},   {Ease::InCirc, 0.6f, 0.2f},
        {Ease::OutCirc, 0.4f, 0.8f},        {Ease::InBack, 0.5f, -0.0877f},    {Ease::OutBack, 0.5f, 1.0877f},
        {Ease::OutBounce, 0.5f, 0.765625f}, {Ease::InOutCirc, 0.8f, 0.958258f}};
    for (const Case& each : cases) EXPECT_NEAR(Eased(each.ease, each.at), each.way, 0.0001f);
}

}
}
