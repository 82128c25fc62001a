#include "game/base/tools/RotateAround.hpp"
#include "engine/time/Clock.hpp"

namespace Proj_vekt {

void RotateAround::OnUpdate() {
    if (!centerObj) return;
    Transform& moving = roateObj->transform;
    moving.RotateAround(centerObj->transform.Position(), v3, speed * Time().DeltaTime());
    Quat rotation = moving.Rotation();
    rotation.z = 0;
    moving.SetRotation(glm::normalize(rotation));
}

}
