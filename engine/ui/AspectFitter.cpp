#include "engine/ui/AspectFitter.hpp"

namespace engine {

void AspectFitter::Arrange(Axis axis) {
    if (!(aspectRatio > 0)) return;
    Vec2 size = Area().Size();
    if (mode == AspectMode::HeightControlsWidth && axis == Axis::Horizontal) {
        Area().SetSize({size.y * aspectRatio, size.y});
    } else if (mode == AspectMode::WidthControlsHeight && axis == Axis::Vertical) {
        Area().SetSize({size.x, size.x / aspectRatio});
    } else if ((mode == AspectMode::FitInParent || mode == AspectMode::CoverParent) && axis == Axis::Horizontal) {
        Ref<SceneObject> parent = Node().Parent();
        if (!parent || !parent->transform.HasRect()) return;
        Vec2 room = parent->transform.Rect().Size();
        bool byHeight = (room.x > room.y * aspectRatio) == (mode == AspectMode::FitInParent);
        // Stretch with the parent, to notice when its size changes.
        Area().Stretch();
        Area().SetSize(byHeight ? Vec2(room.y * aspectRatio, room.y) : Vec2(room.x, room.x / aspectRatio));
    }
}

}
