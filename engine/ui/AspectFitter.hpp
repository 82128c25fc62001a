#pragma once
#include "engine/ui/Fitter.hpp"

namespace engine {

enum class AspectMode {
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent, // as large as the parent allows
    CoverParent, // as small as the parent allows
};
BOOST_DESCRIBE_ENUM(AspectMode, None, WidthControlsHeight, HeightControlsWidth, FitInParent, CoverParent)

// Keeps width / height at a value. On the root of a canvas, whose size is that of the screen, it changes nothing.
class AspectFitter : public Fitter {
public:
    AspectMode mode = AspectMode::None;
    float aspectRatio = 1;

    void Arrange(Axis axis) override;

private:
    BOOST_DESCRIBE_CLASS(AspectFitter, (Fitter), (mode, aspectRatio), (), ())
};

}
