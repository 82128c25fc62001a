#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// On a canvas, beside its scaler: the whole design fits into the screen, whatever its shape. Also measures the notch, for
// AutoFringe. Don't put it together with CanvasAdaptive.
class AutoCanvasScale : public Component {
public:
    static inline bool IsLandscape = false;

    void OnCreated() override;

private:
    BOOST_DESCRIBE_CLASS(AutoCanvasScale, (Component), (), (), ())
};

}
