#pragma once
#include "engine/ui/TapFilter.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Clips everything below its node to its rectangle: cheaper than a Mask, and all that lists need. A rotated one clips
// to the axis-aligned rectangle around it.
class RectMask : public UIComponent, public TapFilter {
public:
    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

private:
    BOOST_DESCRIBE_CLASS(RectMask, (UIComponent), (), (), ())
};

}
