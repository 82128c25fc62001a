#include "framework/ui/parts/GuideMask.hpp"
#include "engine/ui/RectQueries.hpp"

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
    const Rect all = Area().Rectangle();
    const Vec2 min = all.Min(), max = all.Max(), holeMin = hole_.Min(), holeMax = hole_.Max();
    // The outer corners, then those of the hole, clockwise from the top left.
    for (Vec2 corner : {Vec2(min.x, max.y), max, Vec2(max.x, min.y), min, Vec2(holeMin.x, holeMax.y), holeMax,
                        Vec2(holeMax.x, holeMin.y), holeMin}) {
        UIVertex vertex;
        vertex.position = corner;
        vertex.color = ToPixel(GetColor());
        mesh.Add(vertex);
    }
    for (std::uint32_t outer = 0; outer < 4; ++outer) {
        const std::uint32_t next = (outer + 1) % 4;
        mesh.AddTriangle(outer + 4, outer, next);
        mesh.AddTriangle(outer + 4, next, next + 4);
    }
}

}
