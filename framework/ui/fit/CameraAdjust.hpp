#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a camera of any kind. On screens that are narrower than the design, it widens the view so that the design's
// whole width stays visible, even if the screen's shape changes.
class CameraAdjust : public Component {
public:
    int ManualWidth = 720, ManualHeight = 1280; // the design's size

    void OnStarted() override { OnUpdate(); }
    void OnUpdate() override;

private:
    float scale_ = 1; // of the view

    BOOST_DESCRIBE_CLASS(CameraAdjust, (Component), (ManualWidth, ManualHeight), (), ())
};

}
