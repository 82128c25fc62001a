#pragma once
#include "engine/ui/TapFilter.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Shows what is below its node only within its rectangle: cheaper, and all that lists need.
class RectMask : public UIComponent, public TapFilter {
public:
    bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const override;

private:
    BOOST_DESCRIBE_CLASS(RectMask, (UIComponent), (), (), ())
};

}
