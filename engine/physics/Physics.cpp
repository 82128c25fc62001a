#include "engine/physics/Physics.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {
namespace {

std::optional<float> Enter(const Ray& ray, const Collider& collider, float length) {
    const Ball around = collider.Around();
    const float nearest = std::clamp(Dot(around.center - ray.origin, ray.direction), 0.0f, length);
    if (around.radius <= 0 || Distance(ray.At(nearest), around.center) > around.radius) return std::nullopt;
    const std::vector<Triangle> faces = collider.Faces();
    if (faces.empty()) return EnterSphere(ray, around.center, around.radius);
    std::optional<float> first;
    for (const Triangle& face : faces)
        if (const auto distance = EnterTriangle(ray, face); distance && (!first || *distance < *first))
            first = distance;
    return first;
}

bool Touches(const Segment& line, float radius, const Collider& collider) {
    const Ball around = collider.Around();
    if (around.radius <= 0 || Distance(line, around.center) > around.radius + radius) return false;
    const std::vector<Triangle> faces = collider.Faces();
    if (faces.empty()) return true;
    const bool inside = collider.Solid() && std::all_of(faces.begin(), faces.end(), [&](const Triangle& face) {
                            return Dot(line.from - face.a, face.Normal()) <= 0;
                        });
    return inside || std::any_of(faces.begin(), faces.end(),
                                 [&](const Triangle& face) { return Distance(line, face) <= radius; });
}

bool IsOn(const Collider& collider, int layers) { return layers >> (collider.Node().Layer() & 31) & 1; }

}

PhysicsSettings& Physics() {
    static PhysicsSettings settings;
    return settings;
}

RayHit Raycast(const Ray& ray, float length, int layers) {
    RayHit hit;
    for (Collider* collider : ActiveColliders()) {
        if (!IsOn(*collider, layers)) continue;
        const std::optional<float> distance = Enter(ray, *collider, length);
        if (distance && *distance <= length && (!hit || *distance < hit.distance))
            hit = {collider, ray.At(*distance), *distance};
    }
    return hit;
}

RayHit Linecast(Vec3 from, Vec3 to, int layers) {
    return Raycast({from, (to - from).Normalized()}, Distance(from, to), layers);
}

std::vector<Ref<Collider>> OverlapCapsule(Vec3 from, Vec3 to, float radius, int layers) {
    std::vector<Ref<Collider>> touching;
    for (Collider* collider : ActiveColliders())
        if (IsOn(*collider, layers) && Touches({from, to}, radius, *collider)) touching.push_back(collider);
    return touching;
}

}
