#pragma once
#include "engine/ui/AspectFitter.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// On the canvas of the screens, beside its scaler: lets the design fit the shape of the device, also when that changes,
// and tells AppSetting whether the game is an upright one. Don't put it together with AutoCanvasScale.
class CanvasAdaptive : public Component {
public:
    // Of the design; read from the scaler.
    float whRatioConst = 0;
    // What the scaler matches (0 the width, 1 the height) on a device of the design's shape or narrower, and on an
    // upright one that is wider.
    float widthControlsHeightFactor = 0, heightControlsWidthFactor = 1;
    // Told to AppSetting.
    bool isHeightCtrWidthFixedWidth = true;

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Fit();
    Routine LogResolution();

    Ref<CanvasScaler> scaler_;
    Ref<AspectFitter> fitter_;
    float lastRatio_ = 0;

    BOOST_DESCRIBE_CLASS(CanvasAdaptive, (Component),
                         (whRatioConst, widthControlsHeightFactor, heightControlsWidthFactor,
                          isHeightCtrWidthFixedWidth),
                         (), ())
};

}
