#pragma once
#include "engine/render/Camera.hpp"

namespace engine {

// Questions about UI rectangles. Points of the screen count in pixels from its lower left corner; the camera is that of
// the canvas, none for an overlay.

// In the space of the rectangle; none when the view does not meet its plane.
std::optional<Vec2> ScreenToLocal(const SceneObject& node, Vec2 screenPoint, Ref<Camera> camera);
bool ContainsScreenPoint(const SceneObject& node, Vec2 screenPoint, Ref<Camera> camera);

struct Bounds {
    Vec3 min, max;
    Vec3 Size() const { return max - min; }
    Vec3 Center() const { return (min + max) * 0.5f; }
};
// Around the rectangles of the node and of all active ones below it, measured in the space of another node.
Bounds BoundsIn(const SceneObject& space, const SceneObject& node);

}
