#include "engine/text/DistanceField.hpp"
#include <algorithm>

namespace engine {
namespace {

int Floor(float value) { return static_cast<int>(std::floor(value)); }

float CrossOf(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

// How often the glyph winds around the two sides of the edge at this point of it.
std::pair<int, int> TurnsBeside(Vec2 point, const GlyphEdge& self, const std::vector<GlyphEdge>& edges) {
    // Counts what a ray crosses, along the axis that the edge itself crosses more steeply.
    Vec2 along = self.to - self.from;
    bool upright = std::abs(along.y) >= std::abs(along.x);
    int turns = 0;
    for (const GlyphEdge& edge : edges) {
        if (&edge == &self) continue;
        float from = upright ? edge.from.y - point.y : edge.from.x - point.x,
              to = upright ? edge.to.y - point.y : edge.to.x - point.x;
        if ((from <= 0) == (to <= 0)) continue;
        float t = from / (from - to);
        float hit = upright ? edge.from.x + t * (edge.to.x - edge.from.x) - point.x
                            : edge.from.y + t * (edge.to.y - edge.from.y) - point.y;
        if (hit < 0) turns += from < to ? 1 : -1;
    }
    return {turns, turns + ((upright ? along.y : along.x) > 0 ? 1 : -1)};
}

// Fonts build letters from strokes that lie over each other. Keeps only what is an edge of the whole.
std::vector<GlyphEdge> WithoutInnerEdges(const std::vector<GlyphEdge>& edges) {
    std::vector<GlyphEdge> outer;
    outer.reserve(edges.size());
    std::vector<float> cuts;
    for (const GlyphEdge& edge : edges) {
        Vec2 along = edge.to - edge.from;
        cuts = {0, 1};
        for (const GlyphEdge& other : edges) {
            float a = CrossOf(along, other.from - edge.from), b = CrossOf(along, other.to - edge.from);
            if ((a > 0) == (b > 0)) continue;
            Vec2 across = other.to - other.from;
            float t = CrossOf(other.from - edge.from, across) / CrossOf(along, across);
            if (t > 0.001f && t < 0.999f) cuts.push_back(t);
        }
        std::sort(cuts.begin(), cuts.end());
        for (std::size_t i = 1; i < cuts.size(); ++i) {
            auto [left, right] = TurnsBeside(edge.from + along * ((cuts[i - 1] + cuts[i]) / 2), edge, edges);
            if ((left == 0) != (right == 0))
                outer.push_back({edge.from + along * cuts[i - 1], edge.from + along * cuts[i]});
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
