#pragma once
#include "engine/physics/Collider.hpp"

namespace engine {

// For components beside a collider that the player taps. UI pictures in front of it don't matter; where they should,
// ask the event system whether the pointer is over the UI.
class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void OnPress() = 0;
};

// The collider that a press at this point of the screen reaches: the cameras look for one, the last drawn first.
Ref<Collider> ColliderAt(Vec2 screen);

// The frame's step, after the input's.
void UpdateColliderPress();

}
