#include "engine/text/DistanceField.hpp"
#include <algorithm>

namespace engine {
namespace {

int Floor(float value) { return static_cast<int>(std::floor(value)); }

float CrossOf(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

// Edges closer than this, in em, count as touching.
constexpr float Touching = 0.0002f;

// Whether, at this point of the edge, one side is outside the glyph and the other one inside.
bool IsOuter(Vec2 point, const GlyphEdge& edge, const std::vector<GlyphEdge>& edges) {
    // Sums up how the edges wind around each side, along a ray that crosses this edge.
    bool upright = std::abs(edge.to.y - edge.from.y) >= std::abs(edge.to.x - edge.from.x);
    int before = 0, here = 0;
    for (const GlyphEdge& other : edges) {
        Vec2 from = other.from - point, to = other.to - point;
        if (!upright) from = {from.y, from.x}, to = {to.y, to.x};
        if ((from.y <= 0) == (to.y <= 0)) continue;
        float hit = from.x + from.y / (from.y - to.y) * (to.x - from.x);
        if (hit < Touching) (hit > -Touching ? here : before) += from.y < to.y ? 1 : -1;
    }
    return (before == 0) != (before + here == 0);
}

// Fonts build letters from overlapping strokes. Keeps only the edges of the whole shape.
std::vector<GlyphEdge> WithoutInnerEdges(const std::vector<GlyphEdge>& edges) {
    std::vector<GlyphEdge> outer;
    outer.reserve(edges.size());
    std::vector<float> cuts;
    for (const GlyphEdge& edge : edges) {
        Vec2 along = edge.to - edge.from;
        float length = along.Length(), near = Touching * length;
        cuts = {0, 1};
        for (const GlyphEdge& other : edges) {
            float from = CrossOf(along, other.from - edge.from), to = CrossOf(along, other.to - edge.from);
            if ((from > near && to > near) || (from < -near && to < -near) || std::abs(from - to) <= near) continue;
            Vec2 hit = other.from + (other.to - other.from) * (from / (from - to));
            float t = Dot(hit - edge.from, along) / (length * length);
            if (t * length > Touching && (1 - t) * length > Touching) cuts.push_back(t);
        }
        std::sort(cuts.begin(), cuts.end());
        for (std::size_t i = 1; i < cuts.size(); ++i) {
            GlyphEdge piece{edge.from + along * cuts[i - 1], edge.from + along * cuts[i]};
            if ((cuts[i] - cuts[i - 1]) * length > Touching && IsOuter((piece.from + piece.to) / 2, edge, edges))
                outer.push_back(piece);
        }
    }
    return outer;
}

}

DistanceField DrawDistances(const std::vector<GlyphEdge>& edges) {
    DistanceField field;
    if (edges.empty()) return field;
    constexpr float Scale = DistanceField::TexelsPerEm, Reach = DistanceField::Outside;

    Vec2 min = edges[0].from, max = min;
    for (const GlyphEdge& edge : edges) {
        min = {std::min(min.x, edge.from.x), std::min(min.y, edge.from.y)};
        max = {std::max(max.x, edge.from.x), std::max(max.y, edge.from.y)};
    }
    field.left = Floor(min.x * Scale - Reach);
    field.bottom = Floor(min.y * Scale - Reach);
    field.width = Floor(max.x * Scale + Reach) + 1 - field.left;
    field.height = Floor(max.y * Scale + Reach) + 1 - field.bottom;

    auto size = static_cast<std::size_t>(field.width) * field.height;
    // Texels are measured at their middle.
    Vec2 corner(static_cast<float>(field.left) + 0.5f, static_cast<float>(field.bottom) + 0.5f);

    std::vector<float> squares(size, Reach * Reach);
    for (const GlyphEdge& edge : WithoutInnerEdges(edges)) {
        Vec2 a = edge.from * Scale - corner, b = edge.to * Scale - corner, along = b - a;
        float perLength = 1 / Dot(along, along);
        int left = std::max(0, Floor(std::min(a.x, b.x) - Reach)),
            right = std::min(field.width - 1, Floor(std::max(a.x, b.x) + Reach) + 1),
            bottom = std::max(0, Floor(std::min(a.y, b.y) - Reach)),
            top = std::min(field.height - 1, Floor(std::max(a.y, b.y) + Reach) + 1);
        for (int y = bottom; y <= top; ++y) {
            float dy = static_cast<float>(y) - a.y;
            float* row = &squares[static_cast<std::size_t>(y) * field.width];
            for (int x = left; x <= right; ++x) {
                float dx = static_cast<float>(x) - a.x;
                float t = std::clamp((dx * along.x + dy * along.y) * perLength, 0.0f, 1.0f);
                float ex = dx - t * along.x, ey = dy - t * along.y;
                row[x] = std::min(row[x], ex * ex + ey * ey);
            }
        }
    }

    // Where an edge crosses the middle of a row, the row's texels to the right change sides.
    std::vector<std::int8_t> turns(size);
    for (const GlyphEdge& edge : edges) {
        Vec2 a = edge.from * Scale - corner, b = edge.to * Scale - corner;
        for (int y = Floor(std::min(a.y, b.y)) + 1; static_cast<float>(y) <= std::max(a.y, b.y); ++y) {
            float x = a.x + (static_cast<float>(y) - a.y) / (b.y - a.y) * (b.x - a.x);
            turns[static_cast<std::size_t>(y) * field.width + Floor(x) + 1] += a.y < b.y ? 1 : -1;
        }
    }

    field.texels.resize(size);
    constexpr float Range = DistanceField::Outside + DistanceField::Inside;
    int turn = 0;
    for (std::size_t i = 0; i < size; ++i) {
        turn += turns[i]; // back at 0 at the end of each row
        float distance = std::sqrt(squares[i]);
        float value = ((turn ? distance : -distance) + DistanceField::Outside) / Range;
        field.texels[i] = static_cast<std::uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f);
    }
    return field;
}

}
