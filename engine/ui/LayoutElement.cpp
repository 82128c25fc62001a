#include "engine/ui/LayoutElement.hpp"

namespace engine {

void LayoutElement::Changed() { MarkLayout(Node()); }

WantedSize LayoutElement::Wanted(Axis axis) const {
    if (axis == Axis::Horizontal) return {minWidth, width, flexibleWidth};
    return {minHeight, height, flexibleHeight};
}

}
