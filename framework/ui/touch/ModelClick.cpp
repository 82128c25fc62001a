#include "framework/ui/touch/ModelClick.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Camera.hpp"
#include "framework/core/Utils.hpp"

namespace GameFramework {

void ModelClick::OnUpdate() {
    if (!TheInput().PointerDown() || !IsTouched(Node(), TheInput().PointerPosition())) return;
    if (!needCheck || !Utils::IsClickOnUI()) RunCalls(clickEvent, *this);
}

bool ModelClick::IsTouched(const SceneObject& model, Vec2 point) {
    for (const Ref<Camera>& camera : ActiveCameras()) {
        if (camera->target) continue;
        RayHit hit = Raycast(camera->ScreenRay(point), camera->farPlane, camera->cullingMask);
        if (hit && &hit.collider->Node() == &model) return true;
    }
    return false;
}

}
