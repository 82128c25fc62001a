#include "framework/ui/fit/CanvasAdaptive.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Screen.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {
namespace {

float ScreenRatio() { return static_cast<float>(TheScreen().Width()) / static_cast<float>(TheScreen().Height()); }

}

void CanvasAdaptive::OnCreated() {
    scaler_ = Get<CanvasScaler>();
    fitter_ = Node().GetOrAdd<AspectFitter>();
    const Vec2 design = scaler_->ReferenceSize();
    whRatioConst = design.x / design.y;
    AppSetting::IsPortrait = design.x < design.y;
    AppSetting::isHeightCtrWidthFixedWidth = isHeightCtrWidthFixedWidth;
    Fit();
}

void CanvasAdaptive::OnUpdate() {
    if (ScreenRatio() != lastRatio_) Fit();
}

void CanvasAdaptive::Fit() {
    lastRatio_ = ScreenRatio();
    const bool wider = AppSetting::IsPortrait && lastRatio_ > whRatioConst;
    scaler_->SetMatch(wider ? heightControlsWidthFactor : widthControlsHeightFactor);
    fitter_->mode = wider ? AspectMode::HeightControlsWidth : AspectMode::WidthControlsHeight;
    fitter_->aspectRatio = lastRatio_;
    StartRoutine(LogResolution());
}

Routine CanvasAdaptive::LogResolution() {
    co_await Seconds(1);
    const Vec2 design = scaler_->ReferenceSize();
    Log(Format("DesignResolutionInfo:{{designWidth={0}, designHeight={1} , scaleX=0，scaleY=0，scaleWidth={2}, "
               "scaleHeight={3}}}",
               design.x, design.y, TheScreen().Width(), TheScreen().Height()));
}

}
