#pragma once
#include "engine/base/Math.hpp"
#include "framework/core/GameFramework.hpp"
#include <algorithm>
#include <vector>

namespace GameFramework {

// Evenly spaced colours, blended in between: red, white, blue is white at 0.5.
using ColorRamp = std::vector<Color>;

// The place is from 0 to 1. The ramp must not be empty.
inline Color ColorAt(const ColorRamp& ramp, float place) {
    const float step = Clamp01(place) * static_cast<float>(ramp.size() - 1);
    const auto first = static_cast<std::size_t>(step);
    const Color &a = ramp[first], &b = ramp[std::min(first + 1, ramp.size() - 1)];
    const float t = step - static_cast<float>(first);
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

}
