#include "engine/render/Camera.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/fit/AdaptiveBangs.hpp"
#include "framework/ui/fit/AutoCanvasLayer.hpp"
#include "framework/ui/fit/AutoCanvasScale.hpp"
#include "framework/ui/fit/AutoIgnoreFringe.hpp"
#include "framework/ui/fit/CameraAdjust.hpp"
#include "framework/ui/fit/CanvasAdaptive.hpp"
#include "framework/ui/fit/ScreenFitCamera.hpp"
#include "framework/ui/fit/SortingLayerConfigure.hpp"
#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"
#include "support/UIScene.hpp"

using namespace GameFramework;

namespace {

struct FitTest : FrameworkTest, UIScene {
    ~FitTest() override {
        AutoFringe::GlobalPhoneFringe.reset();
        AutoCanvasScale::IsLandscape = AppSetting::IsPortrait = AppSetting::IsBangs = false;
        AppSetting::BangsPixel = 0;
    }
    static void SetScreen(int width, int height) { TheScreen().Open(Surface::None, width, height); }
    Ref<CanvasScaler> Scaler(Vec2 design) {
        Ref<CanvasScaler> scaler = root->GetOrAdd<CanvasScaler>();
        scaler->SetReferenceSize(design);
        return scaler;
    }
};

}

TEST_F(FitTest, TheCanvasFollowsTheShapeOfTheScreen) {
    struct Case {
        Vec2 design;
        int width, height;
        float match;
        AspectMode mode;
    };
    for (const Case& each : std::vector<Case>{
             {{720, 1280}, 1080, 1920, 0, AspectMode::WidthControlsHeight},
             {{720, 1280}, 1080, 2400, 0, AspectMode::WidthControlsHeight},
             {{720, 1280}, 1536, 2048, 1, AspectMode::HeightControlsWidth},
             {{1280, 720}, 2400, 1080, 0, AspectMode::WidthControlsHeight},
         }) {
        Ref<CanvasScaler> scaler = Scaler(each.design);
        SetScreen(1080, 1920);
        Ref<CanvasAdaptive> fit = root->Add<CanvasAdaptive>();
        SetScreen(each.width, each.height); // the component notices the change
        RunFrame(0.02);
        EXPECT_EQ(AppSetting::IsPortrait, each.design.x < each.design.y);
        EXPECT_EQ(scaler->Match(), each.match) << each.width << " x " << each.height;
        EXPECT_EQ(root->Get<AspectFitter>()->mode, each.mode) << each.width << " x " << each.height;
        DestroyNow(fit);
    }
    LogRecorder log;
    root->Add<CanvasAdaptive>();
    for (int i = 0; i < 60; ++i) RunFrame(0.02);
    EXPECT_TRUE(
        log.Has("DesignResolutionInfo:{designWidth=1280, designHeight=720 , scaleX=0，scaleY=0，scaleWidth=2400, "
                "scaleHeight=1080}"));
}

TEST_F(FitTest, PanelsMoveAwayFromTheNotch) {
    struct Case {
        bool portrait, isNeeded, doubleEnded;
        int width, height;
        Vec2 min, max; // the panel's offsets within its parent
    };
    for (const Case& each : std::vector<Case>{{true, true, false, 1080, 2400, {0, 0}, {0, -85}},
                                              {true, true, true, 1080, 2400, {0, 85}, {0, -85}},
                                              {false, true, true, 2400, 1080, {85, 0}, {-85, 0}},
                                              {true, false, true, 1080, 2400, {0, 0}, {0, 0}},
                                              {true, true, true, 1080, 1920, {0, 0}, {0, 0}}}) {
        SetScreen(each.width, each.height);
        AppSetting::IsPortrait = each.portrait;
        Ref<SceneObject> panel = Box("panel", root, {});
        panel->transform.Rect().Stretch();
        panel->SetActive(false);
        Ref<AdaptiveBangs> bangs = panel->Add<AdaptiveBangs>();
        bangs->IsNeedAdaptiveBangs = each.isNeeded;
        bangs->IsDoubleEnded = each.doubleEnded;
        panel->SetActive(true);
        EXPECT_EQ(panel->transform.Rect().OffsetMax(), each.max) << "before its first frame";
        RunFrame(0.02);
        const bool notch = each.height != 1920;
        EXPECT_EQ(AppSetting::IsBangs, notch);
        EXPECT_EQ(AppSetting::BangsPixel, notch ? 85 : 0);
        EXPECT_EQ(panel->transform.Rect().OffsetMin(), each.min);
        EXPECT_EQ(panel->transform.Rect().OffsetMax(), each.max);
        SetScreen(1080, 1920);
        RunFrame(0.02);
        EXPECT_EQ(panel->transform.Rect().OffsetMax(), Vec2()) << "unfolded";
    }
}

TEST_F(FitTest, FringesShrinkOnePanelAndStretchTheOther) {
    struct Case {
        int width, height;
        float fringe, match;
    };
    for (const Case& each :
         std::vector<Case>{{1125, 2436, 60, 0}, {1242, 2688, 60, 0}, {1080, 1920, 0, 1}, {1536, 2048, 0, 1}}) {
        SetScreen(each.width, each.height);
        Ref<CanvasScaler> scaler = Scaler({720, 1280});
        Ref<AutoCanvasScale> scale = root->Add<AutoCanvasScale>();
        EXPECT_EQ(scaler->Match(), each.match);
        DestroyNow(scale);

        Ref<SceneObject> clear = Box("clear", root, {0, 0, 100, 1280}), full = Box("full", root, {0, 0, 100, 1280});
        for (Ref<SceneObject> panel : {clear, full}) panel->transform.Rect().SetPivot(Vec2(0.5f));
        clear->Add<AutoFringe>();
        full->Add<AutoIgnoreFringe>();
        RunFrame(0.02);
        EXPECT_EQ(clear->transform.Rect().Size(), Vec2(100, 1280 - each.fringe));
        EXPECT_EQ(clear->transform.Rect().AnchoredPosition(), Vec2(0, -each.fringe / 2));
        EXPECT_EQ(full->transform.Rect().Size(), Vec2(100, 1280 + each.fringe));
        EXPECT_EQ(full->transform.Rect().AnchoredPosition(), Vec2(0, each.fringe / 2));
    }
}

TEST_F(FitTest, CamerasKeepTheWidthOfTheDesign) {
    struct Case {
        int width, height;
        float fit, adjusted; // what a camera size of 6.4 becomes
    };
    for (const Case& each :
         std::vector<Case>{{1080, 2340, 7.8f, 6.4f * 1.21875f}, {1080, 1920, 6.4f, 6.4f}, {1536, 2048, 6.4f, 6.4f}}) {
        SetScreen(each.width, each.height);
        Ref<Camera> fit = NewObject("fit")->Add<Camera>(), adjusted = NewObject("adjusted")->Add<Camera>();
        fit->orthographic = adjusted->orthographic = true;
        fit->orthographicSize = adjusted->orthographicSize = 6.4f;
        fit->Node().Add<ScreenFitCamera>();
        adjusted->Node().Add<CameraAdjust>();
        RunFrame(0.02);
        EXPECT_NEAR(fit->orthographicSize, each.fit, 1e-4f);
        EXPECT_NEAR(adjusted->orthographicSize, each.adjusted, 1e-4f);
        SetScreen(1080, 1920);
        RunFrame(0.02);
        EXPECT_NEAR(adjusted->orthographicSize, 6.4f, 1e-4f) << "folded";
    }
}

TEST_F(FitTest, InnerCanvasesTakeTheirSortingFromTheOuterOne) {
    Ref<SortingLayerConfigure> layer = root->Add<SortingLayerConfigure>();
    layer->SetSortinglayerName("UIWindow");
    EXPECT_EQ(canvas->sortingLayer, SortingLayer::UIWindow);
    canvas->sortingOrder = 200;
    Ref<SceneObject> inner = Box("inner", Box("between", root, {}), {});
    Ref<Canvas> own = inner->Add<Canvas>();
    inner->Add<AutoCanvasLayer>()->OrderOffer = 5;
    RunFrame(0.02);
    EXPECT_TRUE(own->OverridesSorting());
    EXPECT_EQ(own->sortingLayer, SortingLayer::UIWindow);
    EXPECT_EQ(own->sortingOrder, 205);
}
