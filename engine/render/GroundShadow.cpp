#include "engine/render/GroundShadow.hpp"
#include "engine/render/ModelRenderer.hpp"
#include <algorithm>
#include <bit>

namespace engine {
namespace {

// How far a shadow reaches per unit of height. The light comes from the left and the front.
constexpr Vec2 Slant{0.41f, 0.34f};

Ref<Mesh> OvalMesh() {
    static Ref<Mesh> mesh = [] {
        constexpr std::uint32_t Sides = 16;
        MeshData data;
        data.vertices.push_back({.normal = {0, 1, 0}, .color = {0, 0, 0, 0.8f}});
        for (float radius : {0.45f, 1.0f})
            for (std::uint32_t i = 0; i < Sides; ++i) {
                float angle = glm::two_pi<float>() * static_cast<float>(i) / Sides;
                data.vertices.push_back({.position = {std::sin(angle) * radius, 0, std::cos(angle) * radius},
                                         .normal = {0, 1, 0},
                                         .color = {0, 0, 0, radius < 1 ? 0.8f : 0}});
            }
        for (std::uint32_t i = 0; i < Sides; ++i) {
            std::uint32_t a = 1 + i, b = 1 + (i + 1) % Sides;
            for (std::uint32_t corner : {0u, a, b, a, a + Sides, b + Sides, b + Sides, b, a})
                data.indices.push_back(corner);
        }
        return new Mesh("ShadowOval", std::move(data));
    }();
    return mesh;
}

float Area(Vec2 a, Vec2 b, Vec2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

std::vector<Vec2> ConvexHull(std::vector<Vec2> points) {
    std::sort(points.begin(), points.end(), [](Vec2 a, Vec2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
    std::vector<Vec2> hull;
    for (int side = 0; side < 2; ++side) {
        std::size_t start = hull.size();
        for (Vec2 point : points) {
            while (hull.size() >= start + 2 && Area(hull[hull.size() - 2], hull.back(), point) <= 0) hull.pop_back();
            hull.push_back(point);
        }
        hull.pop_back();
        std::reverse(points.begin(), points.end());
    }
    return hull;
}

// Points at even distances along a closed line.
std::vector<Vec2> Spread(const std::vector<Vec2>& line, int count) {
    float length = 0;
    for (std::size_t i = 0; i < line.size(); ++i) length += Distance(line[i], line[(i + 1) % line.size()]);
    std::vector<Vec2> even;
    float passed = 0;
    for (std::size_t i = 0; i < line.size(); ++i) {
        Vec2 from = line[i], to = line[(i + 1) % line.size()];
        float side = Distance(from, to);
        for (float next; static_cast<int>(even.size()) < count &&
                         (next = length * static_cast<float>(even.size()) / static_cast<float>(count)) < passed + side;)
            even.push_back(Lerp(from, to, (next - passed) / side));
        passed += side;
    }
    return even;
}

}

void GroundShadow::Cast() {
    std::vector<const ModelRenderer*> models;
    std::uint64_t cast = std::bit_cast<std::uint32_t>(strength) + 1ull;
    Node().VisitTree(Inactive::Skip, [&](const SceneObject& node) {
        for (Component* component : node.Components()) {
            auto* model = dynamic_cast<ModelRenderer*>(component);
            if (!model || !model->Active() || !model->mesh) continue;
            if (model->material && model->material->Shader().blending != Blending::None) continue;
            models.push_back(model);
            cast = (cast * 31 + model->mesh->Number()) * 31 + node.transform.Version();
        }
        return true;
    });
    if (std::exchange(cast_, cast) == cast) return;

    const Vec3 foot = Node().transform.Position();
    std::vector<Vec2> points;
    for (const ModelRenderer* model : models)
        for (const MeshData::Vertex& vertex : model->mesh->Data().vertices) {
            if (!vertex.castsShadow) continue;
            Vec3 place = model->Node().transform.ToWorld(vertex.position) - foot;
            points.push_back(Vec2(place.x, place.z) + Slant * place.y);
        }
    vertices_.clear();
    indices_.clear();
    if (points.size() > 2) Fill(Spread(ConvexHull(std::move(points)), 28));
}

// Dark up to the rim and a soft edge around it.
void GroundShadow::Fill(const std::vector<Vec2>& rim) {
    const Vec3 foot = Node().transform.Position();
    Vec2 middle;
    for (Vec2 point : rim) middle += point / static_cast<float>(rim.size());
    Pixel dark = ToPixel({0, 0, 0, strength}), clear{0, 0, 0, 0};
    vertices_.push_back({.position = foot + Vec3(middle.x, 0, middle.y), .color = dark});
    auto count = static_cast<std::uint32_t>(rim.size());
    for (std::uint32_t i = 0; i < count; ++i) {
        Vec2 outwards = (rim[i] - middle).Normalized(), inner = rim[i] - outwards * 0.013f,
             outer = rim[i] + outwards * 0.022f;
        vertices_.push_back({.position = foot + Vec3(inner.x, 0, inner.y), .color = dark});
        vertices_.push_back({.position = foot + Vec3(outer.x, 0, outer.y), .color = clear});
        std::uint32_t a = 1 + 2 * i, b = 1 + 2 * ((i + 1) % count);
        for (std::uint32_t corner : {0u, a, b, a, a + 1, b + 1, b + 1, b, a}) indices_.push_back(corner);
    }
}

void GroundShadow::Draw(DrawList& list) {
    if (oval.x > 0) {
        Vec3 foot = Node().transform.Position();
        static const Shader& shader = *FindShader("Shadow");
        ModelLook look;
        look.tint.a = ToPixel({0, 0, 0, strength}).a;
        Mat4 pose(1);
        pose[0] *= oval.x;
        pose[2] *= oval.y;
        pose[3] = {foot.x + 0.018f, foot.y, foot.z + 0.012f, 1};
        return list.Add(*OvalMesh(), shader, look, pose);
    }
    Cast();
    static Ref<Material> material = new Material("SoftShadow", "SoftShadow");
    list.Add(material, nullptr, vertices_, indices_);
}

}
