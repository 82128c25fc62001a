#pragma once
#include "engine/input/Input.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include <functional>
#include <optional>

// Eyes and a finger, for scripts and programs that play.
namespace engine {

// The middle of what the player sees of a node, of its rectangle or its collider, on the screen.
std::optional<Vec2> MiddleOnScreen(const SceneObject& node);

// Something that a tap at this point reaches now.
struct Tappable {
    Ref<SceneObject> node;
    Vec2 point;
};
// The first nodes of the tree that are wanted and can be tapped.
std::vector<Tappable> FindTappable(const std::function<bool(const SceneObject&)>& wanted, std::size_t most = SIZE_MAX);
// Whether the node itself does something when it is tapped or dragged.
bool HearsFinger(const SceneObject& node);

constexpr double TapSeconds = 0.06;
// Without a way it taps.
Routine DragFinger(Vec2 from, Vec2 way = {}, double seconds = TapSeconds);
Routine PressKey(Key key);

}
