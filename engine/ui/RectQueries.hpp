#pragma once
#include "engine/render/Camera.hpp"

namespace engine {

// Points on the screen are in pixels from its lower left corner. The camera is the canvas's; none for an overlay.

// The point in the space of the rectangle; none if the line of sight misses its plane.
std::optional<Vec2> ScreenToLocal(const SceneObject& node, Vec2 screenPoint, Ref<Camera> camera);
bool ContainsScreenPoint(const SceneObject& node, Vec2 screenPoint, Ref<Camera> camera);

struct Bounds {
    Vec3 min, max;
    Vec3 Size() const { return max - min; }
};
// The bounds of the rectangles of a node and all active ones below it, in the space of another node.
Bounds BoundsIn(const SceneObject& space, const SceneObject& node);

}
