#pragma once
#include "engine/scene/SceneObject.hpp"

namespace engine {

// What moves with the frame's animation step, as long as it is switched on.
class Animated : public Component {
public:
    // Runs on while the game stands still.
    bool unscaled = false;
    float speed = 1;

    // For the last call of a clip, where code waits for the end by waiting for this.
    void SwitchOff() { SetEnabled(false); }

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    friend void UpdateAnimations();
    virtual void Step(float seconds) = 0;
    BOOST_DESCRIBE_CLASS(Animated, (Component), (unscaled, speed, SwitchOff), (), ())
};

// The frame's step.
void UpdateAnimations();

}
