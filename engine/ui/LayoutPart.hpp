#pragma once
#include "engine/scene/RectTransform.hpp"

namespace engine {

// What a component asks of the layout along one axis. Less than 0 means that it has no opinion.
struct WantedSize {
    float min = -1, preferred = -1;
    // Its share of the room that is left over.
    float flexible = -1;
};

// Implemented by components whose content has a size: texts, pictures, layout groups. All widths are settled before any
// height is asked for, so a text can return its height at its final width.
class LayoutPart {
public:
    virtual ~LayoutPart() = default;
    virtual WantedSize Wanted(Axis axis) const = 0;
    // If a node has several parts, the highest priority counts; among equal ones the largest size.
    virtual int LayoutPriority() const { return 0; }
};

}
