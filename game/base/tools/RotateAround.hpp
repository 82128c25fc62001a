#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// Keeps an object circling around another, upright towards the camera.
class RotateAround : public Component {
public:
    Ref<SceneObject> centerObj, roateObj;
    Vec3 v3;          // the axis
    float speed = 10; // degrees per second

    void OnUpdate() override;
    BOOST_DESCRIBE_CLASS(RotateAround, (Component), (centerObj, roateObj, v3, speed), (), ())
};

}
