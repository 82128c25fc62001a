#pragma once
#include "engine/input/Input.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Routine.hpp"
#include <functional>
#include <optional>

// Lets scripts and programs see and touch the game like a player.
namespace engine {

// The middle of a node's rectangle or collider, as the player sees it on the screen.
std::optional<Vec2> MiddleOnScreen(const SceneObject& node);

// Something that a tap at this point would hit now.
struct Tappable {
    Ref<SceneObject> node;
    Vec2 point;
};
// The first nodes of the tree that are wanted and can be tapped.
std::vector<Tappable> FindTappable(const std::function<bool(const SceneObject&)>& wanted, std::size_t most = SIZE_MAX);
// Whether the node itself reacts to taps or drags.
bool HearsFinger(const SceneObject& node);

constexpr double TapSeconds = 0.06;
// If `way` is zero, this is a tap.
Routine DragFinger(Vec2 from, Vec2 way = {}, double seconds = TapSeconds);
Routine PressKey(Key key);

}
