#pragma once
#include "engine/ui/Fitter.hpp"

namespace engine {

enum class AspectMode {
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent, // the largest size that fits into the parent
    CoverParent, // the smallest size that covers the parent
};
BOOST_DESCRIBE_ENUM(AspectMode, None, WidthControlsHeight, HeightControlsWidth, FitInParent, CoverParent)

// Keeps the ratio of width to height. Has no effect on the root of a canvas, which is always as large as the screen.
class AspectFitter : public Fitter {
public:
    AspectMode mode = AspectMode::None;
    float aspectRatio = 1;

    void Arrange(Axis axis) override;

private:
    BOOST_DESCRIBE_CLASS(AspectFitter, (Fitter), (mode, aspectRatio), (), ())
};

}
