#pragma once
#include "engine/ui/Canvas.hpp"

namespace engine {

class Graphic;

// Goes on a canvas and lets touches reach its graphics. Without a raycaster they pass through.
class Raycaster : public UIComponent {
public:
    // The graphics that catch a touch at this point of the screen, the frontmost first.
    std::vector<Ref<Graphic>> Raycast(Vec2 screenPoint) const;

private:
    BOOST_DESCRIBE_CLASS(Raycaster, (UIComponent), (), (), ())
};

// The same for all canvases.
std::vector<Ref<Graphic>> RaycastAll(Vec2 screenPoint);

}
