#include "framework/ui/parts/GuideMask.hpp"
#include "engine/ui/RectQueries.hpp"
#include <numbers>

namespace GameFramework {

void GuideMask::SetTarget(Ref<SceneObject> target) {
    target_ = target;
    const Bounds hole = target ? BoundsIn(Node(), *target) : Bounds{};
    if (Change(hole_, {hole.min.x, hole.min.y, hole.Size().x, hole.Size().y})) MarkAll();
}

bool GuideMask::TakesTap(Vec2 screenPoint, Ref<Camera> camera) const {
    return !target_ || !ContainsScreenPoint(*target_, screenPoint, camera);
}

void GuideMask::FillMesh(UIMesh& mesh) {
    if (hole_ == Rect()) return Graphic::FillMesh(mesh);
    constexpr float Roundness = 48; // like the buttons
    constexpr float Pi = std::numbers::pi_v<float>;
    constexpr std::uint32_t Steps = 6, PerCorner = Steps + 2;
    const Rect all = Area().Rectangle();
    const float radius = std::min({Roundness, hole_.width / 2, hole_.height / 2});
    auto add = [&](Vec2 position) {
        UIVertex vertex;
        vertex.position = position;
        vertex.color = ToPixel(GetColor());
        mesh.Add(vertex);
    };
    // Clockwise from the top left: a corner of the cover, then the rounded corner of the hole.
    std::uint32_t corner = 0;
    for (Vec2 side : {Vec2(-1, 1), Vec2(1, 1), Vec2(1, -1), Vec2(-1, -1)}) {
        add(all.Center() + side * all.Size() / 2.0f);
        const Vec2 middle = hole_.Center() + side * (hole_.Size() / 2.0f - Vec2(radius, radius));
        const std::uint32_t first = corner * PerCorner, next = (corner + 1) % 4 * PerCorner;
        for (std::uint32_t step = 0; step <= Steps; ++step) {
            const float turn = Pi - (static_cast<float>(corner) + static_cast<float>(step) / Steps) * Pi / 2;
            add(middle + Vec2(std::cos(turn), std::sin(turn)) * radius);
            if (step > 0) mesh.AddTriangle(first, first + step, first + step + 1);
        }
        mesh.AddTriangle(first, next, next + 1);
        mesh.AddTriangle(first, next + 1, first + Steps + 1);
        ++corner;
    }
}

}
