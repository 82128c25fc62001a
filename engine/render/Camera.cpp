#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"
#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

namespace engine {
namespace {
std::vector<Ref<Camera>>& Cameras() {
    static auto& cameras = *new std::vector<Ref<Camera>>;
    return cameras;
}
}

void Camera::OnEnabled() {
    if (!std::exchange(listed_, true)) Cameras().push_back(this);
}

std::vector<Ref<Camera>> ActiveCameras() {
    std::erase_if(Cameras(), [](const Ref<Camera>& camera) {
        if (camera && !camera->Active()) camera->listed_ = false;
        return !camera || !camera->Active();
    });
    std::vector<Ref<Camera>> cameras = Cameras();
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Ref<Camera>& a, const Ref<Camera>& b) { return a->depth < b->depth; });
    return cameras;
}

Vec2 Camera::PixelSize() const {
    if (target) return {static_cast<float>(target->Width()), static_cast<float>(target->Height())};
    return {static_cast<float>(TheScreen().Width()), static_cast<float>(TheScreen().Height())};
}

Mat4 Camera::ViewMatrix() const {
    Mat4 turn = glm::mat4_cast(glm::conjugate(Node().transform.Rotation()));
    return glm::translate(turn, -glm::vec3(Node().transform.Position()));
}

Vec2 Camera::ViewExtent(float distance) const {
    Vec2 size = PixelSize();
    float half = orthographic ? orthographicSize : std::tan(glm::radians(fieldOfView) / 2) * distance;
    return {half * size.x / size.y, half};
}

Mat4 Camera::ProjectionMatrix() const {
    Vec2 extent = ViewExtent(nearPlane);
    if (orthographic) return glm::orthoLH_NO(-extent.x, extent.x, -extent.y, extent.y, nearPlane, farPlane);
    return glm::frustumLH_NO(-extent.x, extent.x, -extent.y, extent.y, nearPlane, farPlane);
}

Vec3 Camera::WorldToScreen(Vec3 world) const {
    Vec3 seen = glm::conjugate(Node().transform.Rotation()) * (world - Node().transform.Position());
    Vec2 extent = ViewExtent(seen.z), half = PixelSize() / 2;
    if (extent.x == 0 || extent.y == 0) return {half, seen.z};
    return {half.x * (1 + seen.x / extent.x), half.y * (1 + seen.y / extent.y), seen.z};
}

Vec3 Camera::ScreenToWorld(Vec3 screen) const {
    Vec2 extent = ViewExtent(screen.z), half = PixelSize() / 2;
    Vec3 seen{(screen.x / half.x - 1) * extent.x, (screen.y / half.y - 1) * extent.y, screen.z};
    return Node().transform.Position() + Node().transform.Rotation() * seen;
}

Ray Camera::ScreenRay(Vec2 screen) const {
    Vec3 start = ScreenToWorld({screen, nearPlane});
    return {start, (ScreenToWorld({screen, nearPlane + 1}) - start).Normalized()};
}

}
