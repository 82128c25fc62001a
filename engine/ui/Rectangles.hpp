#pragma once
#include "engine/base/Math.hpp"
#include <algorithm>

namespace engine {

// Touching edges don't count.
inline bool Overlap(const Rect& a, const Rect& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

// The area that both cover; its width or height is 0 if they don't overlap.
inline Rect Intersection(const Rect& a, const Rect& b) {
    Vec2 min{std::max(a.x, b.x), std::max(a.y, b.y)};
    Vec2 max{std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y)};
    return {min.x, min.y, std::max(max.x - min.x, 0.0f), std::max(max.y - min.y, 0.0f)};
}

}
