#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on an orthographic camera. On narrow screens it shows more height, so that the design's width stays in view.
class ScreenFitCamera : public Component {
public:
    float designWidth = 7.2f; // in world units

    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(ScreenFitCamera, (Component), (designWidth), (), ())
};

}
