#pragma once
#include "engine/ui/AspectFitter.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on the screens' canvas, which has a scaler. Fits the design to the shape of the device, even if that changes,
// and tells AppSetting whether the game is in portrait. Don't combine it with AutoCanvasScale.
class CanvasAdaptive : public Component {
public:
    // The design's width divided by its height, read from the scaler.
    float whRatioConst = 0;
    // What the scaler matches (0 is the width, 1 the height). The second is for portrait games on devices that are
    // wider than the design, the first for everything else.
    float widthControlsHeightFactor = 0, heightControlsWidthFactor = 1;
    // Passed on to AppSetting.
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
