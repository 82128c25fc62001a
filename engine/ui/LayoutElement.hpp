#pragma once
#include "engine/ui/Layout.hpp"

namespace engine {

// Tells the layout group what size this node wants, whatever its content wants. Values below 0 have no say.
class LayoutElement : public UIComponent, public LayoutPart {
public:
    float minWidth = -1, minHeight = -1, width = -1, height = -1, flexibleWidth = -1, flexibleHeight = -1;
    // The group leaves the node where it is.
    bool ignore = false;
    int priority = 1;

    // Call this after setting fields.
    void Changed();

    WantedSize Wanted(Axis axis) const override;
    int LayoutPriority() const override { return priority; }
    void OnEnabled() override { Changed(); }
    void OnDisabled() override { Changed(); }

private:
    BOOST_DESCRIBE_CLASS(LayoutElement, (UIComponent),
                         (minWidth, minHeight, width, height, flexibleWidth, flexibleHeight, ignore, priority), (), ())
};

}
