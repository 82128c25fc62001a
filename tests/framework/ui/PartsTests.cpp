#include "engine/physics/Collider.hpp"
#include "framework/core/TimeExtend.hpp"
#include "framework/ui/TransformTools.hpp"
#include "framework/ui/UIExtension.hpp"
#include "framework/ui/list/DynamicRect.hpp"
#include "framework/ui/parts/GuideMask.hpp"
#include "framework/ui/parts/HideToggle.hpp"
#include "framework/ui/parts/ReverseMark.hpp"
#include "framework/ui/parts/UIPolygonImage.hpp"
#include "support/FrameworkTest.hpp"
#include "support/UIScene.hpp"
#include <gmock/gmock.h>

using namespace GameFramework;
using testing::ElementsAre;

namespace {

struct PartsTest : FrameworkTest, UIScene {};

struct PartsPictureTest : PartsTest {
    PartsPictureTest() { TheScreen().Open(Surface::Offscreen, 64, 64); }
    ~PartsPictureTest() override { TheScreen().Close(); }
    // "R" is red, "." is black: every eighth pixel of a row, from the left.
    static std::string Row(int y) {
        auto pixels = TheScreen().ReadPixels();
        std::string row;
        for (int x = 4; x < 64; x += 8) row += pixels[static_cast<std::size_t>(y * 64 + x)].r > 128 ? 'R' : '.';
        return row;
    }
};

}

TEST_F(PartsTest, ATutorialLetsOnlyItsControlThrough) {
    Picture("below", root, {0, 0, 1080, 1920});
    Ref<SceneObject> button = Picture("button", root, {500, 900, 100, 40});
    Ref<SceneObject> cover = Box("cover", root, {0, 0, 1080, 1920});
    Ref<GuideMask> mask = cover->Add<GuideMask>();
    auto hit = [](Vec2 at) { return RaycastAll(at).front()->Node().Name(); };
    EXPECT_EQ(hit({550, 920}), "cover");
    mask->SetTarget(button);
    EXPECT_EQ(hit({550, 920}), "button");
    EXPECT_EQ(hit({610, 920}), "cover");
    mask->SetTarget(nullptr);
    EXPECT_EQ(hit({550, 920}), "cover");
}

TEST_F(PartsPictureTest, ATutorialHasAHole) {
    NewObject("eye")->Add<Camera>()->background = {0, 0, 0, 1};
    Ref<SceneObject> button = Box("button", root, {16, 16, 24, 16});
    Ref<GuideMask> mask = Box("cover", root, {0, 0, 64, 64})->Add<GuideMask>();
    mask->SetColor({1, 0, 0, 1});
    RunFrame(0.02);
    EXPECT_EQ(Row(20), "RRRRRRRR");
    int builds = 0;
    mask->verticesMarked.Add([&] { ++builds; });
    mask->SetTarget(button);
    mask->SetTarget(button);
    EXPECT_EQ(builds, 1);
    RunFrame(0.02);
    EXPECT_EQ(Row(20), "RR...RRR");
    EXPECT_EQ(Row(40), "RRRRRRRR");
}

TEST_F(PartsPictureTest, AReverseMarkIsSeenBesideTheMask) {
    NewObject("eye")->Add<Camera>()->background = {0, 0, 0, 1};
    Ref<SceneObject> outer = Picture("outer", root, {0, 0, 48, 64}), inner = Picture("inner", outer, {16, 0, 16, 64});
    for (Ref<SceneObject> each : {outer, inner}) each->Add<Mask>()->showGraphic = false;
    Ref<SceneObject> between = Box("between", outer, {0, 0, 64, 32}), within = Box("within", inner, {-16, 32, 64, 32});
    for (Ref<SceneObject> each : {between, within}) each->Add<ReverseMark>()->SetColor({1, 0, 0, 1});
    RunFrame(0.02);
    EXPECT_EQ(Row(8), "......RR");
    EXPECT_EQ(Row(40), "RR..RRRR");
}

TEST_F(PartsTest, APolygonCatchesTouchesWithinItsOutline) {
    Ref<SceneObject> area = Box("area", root, {100, 100, 100, 100});
    area->Add<PolygonCollider>()->points = {{0, 0}, {100, 0}, {0, 100}};
    area->Add<UIPolygonImage>();
    EXPECT_EQ(RaycastAll({120, 120}).size(), 1u);
    EXPECT_EQ(RaycastAll({180, 180}).size(), 0u);
}

TEST_F(PartsTest, AToggleShowsItsObjects) {
    Ref<SceneObject> shown = NewObject("shown");
    Ref<HideToggle> toggle = Picture("toggle", root, {0, 0, 100, 100})->Add<HideToggle>();
    toggle->graphics = {nullptr, shown};
    RunFrame(0.02);
    EXPECT_FALSE(shown->ActiveSelf());
    Tap({50, 50});
    EXPECT_TRUE(shown->ActiveSelf());
    toggle->SetEnabled(false);
    toggle->SetIsOn(false);
    EXPECT_TRUE(shown->ActiveSelf());
    toggle->GraphicVisible(false);
    EXPECT_FALSE(shown->ActiveSelf());
}

TEST_F(PartsTest, SmallHelpers) {
    Ref<SceneObject> a = NewObject("A", root), b = NewObject("b", root);
    NewObject("A", a);
    Ref<SceneObject> deep = NewObject("A", b);
    EXPECT_THAT(TransformTools::FindAll(root, "A"), ElementsAre(a, deep));
    EXPECT_EQ(TransformTools::FindNearCanvas(deep), canvas);
    EXPECT_FALSE(TransformTools::FindNearCanvas(root));
    EXPECT_THAT(GetChildrenTransform(root), ElementsAre(a, b));

    EXPECT_EQ(TimeExtend::ToDateStampLong(1'000'000'000'000), 999'964'800'000);
    EXPECT_EQ(TimeExtend::DayToStampLong(1.5f), 129'600'000);

    const DynamicRect cell(0, 0, 10, 10, 3);
    EXPECT_EQ(cell.ToString(), "index:3,x:0,y:0,w:10,h:10");
    EXPECT_FALSE(cell.Overlaps(Rect{10, 0, 10, 10}));
    EXPECT_TRUE(cell.Overlaps(Rect{9, 9, 10, 10}));

    Ref<Camera> camera = NewObject("eye")->Add<Camera>();
    camera->orthographic = true;
    camera->orthographicSize = 960;
    Ref<SceneObject> box = NewObject("box");
    box->transform.MakeRect().SetSizeDelta({200, 100});
    const Vec2 corners[] = {{440, 1010}, {440, 910}, {640, 1010}, {640, 910}};
    for (int i = 0; i < 4; ++i) EXPECT_LT(Distance(GetRect4ScreenPointPoint(box, camera)[i], corners[i]), 0.01f);
}
