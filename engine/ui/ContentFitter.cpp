#include "engine/ui/ContentFitter.hpp"

namespace engine {

void ContentFitter::Arrange(Axis axis) {
    if (!(axis == Axis::Horizontal ? width : height)) return;
    float wanted = WantedBy(Node(), axis).preferred;
    if (wanted < 0) return;
    Vec2 size = Area().Size();
    (axis == Axis::Horizontal ? size.x : size.y) = wanted;
    Area().SetSize(size);
}

}
