#pragma once
#include "engine/physics/Collider.hpp"

namespace engine {

// For components on the same node as a collider that the player can press. UI in front of it doesn't matter; if it
// should, ask the event system whether the pointer is over the UI.
class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void OnPress() = 0;
};

// The collider that a press at this point of the screen hits. Cameras that draw later are tried first.
Ref<Collider> ColliderAt(Vec2 screen);

// The frame's step, after the input's.
void UpdateColliderPress();

}
