#include "engine/physics/ColliderPress.hpp"
#include "engine/input/Input.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Camera.hpp"
#include "engine/scene/Hooks.hpp"
#include "engine/scene/Layers.hpp"

namespace engine {
Ref<Collider> ColliderAt(Vec2 screen) {
    const std::vector<Ref<Camera>> cameras = ActiveCameras();
    for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera) {
        if ((*camera)->target) continue;
        const int layers = (*camera)->cullingMask & ~LayerMask("Ignore Raycast");
        const float depth = (*camera)->farPlane - (*camera)->nearPlane;
        if (RayHit hit = Raycast((*camera)->ScreenRay(screen), depth, layers)) return hit.collider;
    }
    return nullptr;
}

void UpdateColliderPress() {
    const Input& input = TheInput();
    if (!input.PointerDown()) return;
    if (Ref<Collider> pressed = ColliderAt(input.PointerPosition()))
        CallHandlers<PressHandler>(pressed->Node(), [](PressHandler& handler) { handler.OnPress(); });
}

}
