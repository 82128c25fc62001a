#pragma once
#include "engine/ui/TapFilter.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Shows what is below its node only within its rectangle: cheaper than a Mask, and all that lists need. A turned one cuts
// along the upright rectangle around it.
class RectMask : public UIComponent, public TapFilter {
public:
    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

private:
    BOOST_DESCRIBE_CLASS(RectMask, (UIComponent), (), (), ())
};

}
