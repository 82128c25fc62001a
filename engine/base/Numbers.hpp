#pragma once
#include <concepts>
#include <limits>

namespace engine {

// The integer part. Numbers that don't fit are clamped, and NaN becomes 0; with a plain cast, the result would be
// undefined.
template<std::integral T>
constexpr T Truncate(double number) {
    constexpr auto low = static_cast<double>(std::numeric_limits<T>::min());
    // The largest int64 has no exact double, so this is the next one above it: the first that doesn't fit.
    constexpr auto high = static_cast<double>(std::numeric_limits<T>::max());
    if (number != number) return 0;
    if (number <= low) return std::numeric_limits<T>::min();
    if (number >= high) return std::numeric_limits<T>::max();
    return static_cast<T>(number);
}

// Rounds to this many decimals; halves go to the even neighbour.
double Round(double number, int decimals = 0);

}
