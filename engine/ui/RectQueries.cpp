#include "engine/ui/RectQueries.hpp"

namespace engine {

std::optional<Vec2> ScreenToLocal(const SceneObject& node, Vec2 screenPoint, Ref<Camera> camera) {
    const Mat4& world = node.transform.WorldMatrix();
    Vec3 origin = Vec3(glm::vec3(world[3])), x = Vec3(glm::vec3(world[0])), y = Vec3(glm::vec3(world[1]));
    Ray ray = camera ? camera->ScreenRay(screenPoint) : Ray{Vec3(screenPoint), {0, 0, 1}};
    Vec3 normal = Cross(x, y);
    float slope = Dot(normal, ray.direction);
    // Hidden by a scale of 0, or seen edge-on.
    if (std::abs(slope) <= 1e-12f) return std::nullopt;
    float distance = Dot(normal, origin - ray.origin) / slope;
    if (camera && distance < 0) return std::nullopt;
    Vec3 at = ray.At(distance) - origin;
    // The axes of a turned and scaled rectangle need not be at right angles.
    float xx = Dot(x, x), xy = Dot(x, y), yy = Dot(y, y), ax = Dot(at, x), ay = Dot(at, y), area = xx * yy - xy * xy;
    if (!(area > 0)) return std::nullopt;
    return Vec2((ax * yy - ay * xy) / area, (ay * xx - ax * xy) / area);
}

bool ContainsScreenPoint(const SceneObject& node, Vec2 screenPoint, Ref<Camera> camera) {
    if (!node.transform.HasRect()) return false;
    std::optional<Vec2> local = ScreenToLocal(node, screenPoint, camera);
    return local && node.transform.Rect().Rectangle().Contains(*local);
}

Bounds BoundsIn(const SceneObject& space, const SceneObject& node) {
    Bounds bounds{Vec3(1e30f), Vec3(-1e30f)};
    node.VisitTree(Inactive::Skip, [&](const SceneObject& each) {
        if (!each.transform.HasRect()) return true;
        Rect rect = each.transform.Rect().Rectangle();
        for (Vec2 corner : {rect.Min(), Vec2(rect.x, rect.Max().y), rect.Max(), Vec2(rect.Max().x, rect.y)}) {
            Vec3 at = space.transform.ToLocal(each.transform.ToWorld(corner));
            bounds.min = Vec3(glm::min(glm::vec3(bounds.min), glm::vec3(at)));
            bounds.max = Vec3(glm::max(glm::vec3(bounds.max), glm::vec3(at)));
        }
        return true;
    });
    return bounds.min.x > bounds.max.x ? Bounds() : bounds;
}

}
