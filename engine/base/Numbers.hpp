#pragma once
#include <concepts>
#include <limits>

namespace engine {

// The whole part as an integer. What does not fit becomes the nearest that does, and not-a-number becomes 0; a plain
// cast would give anything.
template<std::integral T>
constexpr T Truncate(double number) {
    constexpr auto low = static_cast<double>(std::numeric_limits<T>::min());
    // The largest int64 itself is no double: its neighbour above is the first that does not fit.
    constexpr auto high = static_cast<double>(std::numeric_limits<T>::max());
    if (number != number) return 0;
    if (number <= low) return std::numeric_limits<T>::min();
    if (number >= high) return std::numeric_limits<T>::max();
    return static_cast<T>(number);
}

// To this many decimals; a value exactly half way goes to the even neighbour.
double Round(double number, int decimals = 0);

}
