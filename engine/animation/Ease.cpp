#include "engine/animation/Ease.hpp"
#include <cmath>

namespace engine {
namespace {

constexpr float Pi = 3.14159265f;

float OutBounce(float t) {
    // Four arcs of a ball, each shorter and lower.
    constexpr float arc = 7.5625f, length = 2.75f;
    if (t < 1 / length) return arc * t * t;
    if (t < 2 / length) return t -= 1.5f / length, arc * t * t + 0.75f;
    if (t < 2.5f / length) return t -= 2.25f / length, arc * t * t + 0.9375f;
    return t -= 2.625f / length, arc * t * t + 0.984375f;
}

// The families by their "In" curve, in the order of the enumeration.
float In(int family, float t) {
    constexpr float overshoot = 1.70158f;
    switch (family) {
    case 0: return 1 - std::cos(t * Pi / 2);
    case 1: return t * t;
    case 2: return t * t * t;
    case 3: return t * t * t * t;
    case 4: return t <= 0 ? 0 : std::pow(2.0f, 10 * (t - 1));
    case 5: return 1 - std::sqrt(1 - t * t);
    case 6: return t * t * ((overshoot + 1) * t - overshoot);
    default: return 1 - OutBounce(1 - t);
    }
}

}

float Eased(Ease ease, float t) {
    if (ease == Ease::Linear) return t;
    const int index = static_cast<int>(ease) - 1, family = index / 3;
    switch (index % 3) {
    case 0: return In(family, t);
    case 1: return 1 - In(family, 1 - t);
    default: return t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2;
    }
}

}
