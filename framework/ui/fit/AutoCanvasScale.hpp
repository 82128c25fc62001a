#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a canvas with a scaler. Fits the whole design into the screen, whatever its shape, and measures the notch for
// AutoFringe. Don't combine it with CanvasAdaptive.
class AutoCanvasScale : public Component {
public:
    static inline bool IsLandscape = false;

    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(AutoCanvasScale, (Component), (), (), ())
};

}
