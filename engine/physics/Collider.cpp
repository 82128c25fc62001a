#include "engine/physics/Collider.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {
namespace {

std::vector<Collider*>& Colliders() {
    static auto& colliders = *new std::vector<Collider*>;
    return colliders;
}

}

std::span<Collider* const> ActiveColliders() { return Colliders(); }

void Collider::OnEnabled() { Colliders().push_back(this); }
void Collider::OnDisabled() { std::erase(Colliders(), this); }

float Collider::LargestScale() const {
    const Vec3 scale = Node().transform.WorldScale();
    return std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)});
}

Ball SphereCollider::Around() const { return {Node().transform.ToWorld(center), radius * LargestScale()}; }

Ball BoxCollider::Around() const { return {Node().transform.ToWorld(center), size.Length() / 2 * LargestScale()}; }

std::vector<Triangle> BoxCollider::Faces() const {
    std::array<Vec3, 8> corners;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vec3 side(i & 1 ? 0.5f : -0.5f, i & 2 ? 0.5f : -0.5f, i & 4 ? 0.5f : -0.5f);
        corners[i] = Node().transform.ToWorld(center + Vec3(side.x * size.x, side.y * size.y, side.z * size.z));
    }
    // Left, right, bottom, top, back, front; the corners of each in order around it.
    constexpr std::array<std::array<std::size_t, 4>, 6> sides{
        {{0, 4, 6, 2}, {1, 3, 7, 5}, {0, 1, 5, 4}, {2, 6, 7, 3}, {0, 2, 3, 1}, {4, 5, 7, 6}}};
    std::vector<Triangle> faces;
    for (const auto& [a, b, c, d] : sides) {
        faces.push_back({corners[a], corners[b], corners[c]});
        faces.push_back({corners[a], corners[c], corners[d]});
    }
    return faces;
}

Ball MeshCollider::Around() const {
    const bool there = mesh && !mesh->Data().indices.empty() && LargestScale() > 0;
    return {Node().transform.Position(), there ? std::numeric_limits<float>::infinity() : 0};
}

std::vector<Triangle> MeshCollider::Faces() const {
    std::vector<Triangle> faces;
    std::vector<Vec3> corners;
    for (const MeshData::Vertex& vertex : mesh->Data().vertices)
        corners.push_back(Node().transform.ToWorld(vertex.position));
    const std::vector<std::uint32_t>& indices = mesh->Data().indices;
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3)
        faces.push_back({corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]]});
    return faces;
}

bool PolygonCollider::Contains(Vec2 world) const {
    // From a point inside, a line to one side crosses the outline an odd number of times.
    bool inside = false;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Vec3 a = Node().transform.ToWorld(points[i]),
                   b = Node().transform.ToWorld(points[(i + 1) % points.size()]);
        if ((a.y > world.y) != (b.y > world.y) && world.x < a.x + (b.x - a.x) * (world.y - a.y) / (b.y - a.y))
            inside = !inside;
    }
    return inside;
}

}
