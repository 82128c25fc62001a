#pragma once
#include "engine/ui/TapFilter.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Shows what is below its node only where the node's graphic draws something.
class Mask : public UIComponent, public TapFilter {
public:
    // Whether the graphic itself is visible.
    bool showGraphic = true;

    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

private:
    BOOST_DESCRIBE_CLASS(Mask, (UIComponent), (showGraphic), (), ())
};

}
