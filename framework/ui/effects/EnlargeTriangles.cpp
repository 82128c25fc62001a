#include "framework/ui/effects/EnlargeTriangles.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

struct Edge {
    Vec2 along, uv;
    Edge(const UIVertex& from, const UIVertex& to)
        : along(to.position.XY() - from.position.XY()), uv(to.uv0 - from.uv0) {}
    float Horizontal() const { return std::abs(along.Normalized().x); }
    // How far the texture coordinates move per unit along the edge.
    Vec2 Step() const { return uv / along.Length(); }
};

}

void EnlargeTriangles(std::span<UIVertex> stream, float width) {
    for (std::size_t i = 0; i + 3 <= stream.size(); i += 3) {
        std::span<UIVertex, 3> corners = stream.subspan(i).first<3>();
        auto range = [&](auto read) { return std::minmax({read(corners[0]), read(corners[1]), read(corners[2])}); };
        auto [left, right] = range([](const UIVertex& v) { return v.position.x; });
        auto [bottom, top] = range([](const UIVertex& v) { return v.position.y; });
        auto [uMin, uMax] = range([](const UIVertex& v) { return v.uv0.x; });
        auto [vMin, vMax] = range([](const UIVertex& v) { return v.uv0.y; });
        const Vec2 center((left + right) / 2, (bottom + top) / 2);

        Edge horizontal(corners[1], corners[2]), vertical(corners[0], corners[1]);
        if (vertical.Horizontal() > horizontal.Horizontal()) std::swap(horizontal, vertical);
        const bool flat = horizontal.along.Length() <= 0 || vertical.along.Length() <= 0;

        for (UIVertex& corner : corners) {
            corner.uv1 = {uMin, vMin};
            corner.uv2 = {uMax, vMax};
            if (flat) continue;
            const float dx = corner.position.x > center.x ? width : -width;
            const float dy = corner.position.y > center.y ? width : -width;
            corner.position += Vec3(dx, dy);
            corner.uv0 += horizontal.Step() * (horizontal.along.x > 0 ? dx : -dx) +
                          vertical.Step() * (vertical.along.y > 0 ? dy : -dy);
        }
    }
}

}
