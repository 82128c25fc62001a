#pragma once
#include "engine/base/Object.hpp"
#include <algorithm>
#include <cmath>

namespace engine {

// A time in the clock's unit. Never negative; infinity becomes more than a hundred years. NaN throws Error.
inline std::int64_t Nanoseconds(double seconds) {
    if (std::isnan(seconds)) throw Error("A time is not a number");
    return std::llround(std::clamp(seconds, 0.0, 4e9) * 1e9);
}

}
