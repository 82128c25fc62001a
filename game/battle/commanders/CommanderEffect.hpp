#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Makes a spinning ornament circle the commander on the skill bar, faster for a while after a skill is used.
class CommanderEffect : public Component {
public:
    Ref<SceneObject> target;
    float orbitSpeed = 30;  // degrees a second
    float spinStep = 20;    // degrees a frame
    float delayTime = 0.4f; // before it starts

    void UseOneSkill();

    void OnEnabled() override;
    void OnUpdate() override;

private:
    Routine Start();
    Routine HurryUp();

    Vec3 offset; // from the target
    float radius = 0;
    bool isOrbiting = false;

    BOOST_DESCRIBE_CLASS(CommanderEffect, (Component), (target, orbitSpeed, spinStep, delayTime), (), ())
};

}
