#pragma once
#include "engine/scene/SceneObject.hpp"

namespace engine {

// Base of components that the frame's animation step moves while they are enabled.
class Animated : public Component {
public:
    // Keeps running while the game is paused.
    bool unscaled = false;
    float speed = 1;

    // For the last call of a clip, so that code can wait for the clip's end by waiting until this component is
    // disabled.
    void SwitchOff() { SetEnabled(false); }

    void OnEnabled() override;
    void OnDisabled() override;

protected:
    friend void UpdateAnimations();
    virtual void Step(float seconds) = 0;
    BOOST_DESCRIBE_CLASS(Animated, (Component), (unscaled, speed, SwitchOff), (), ())
};

// Called each frame.
void UpdateAnimations();

}
