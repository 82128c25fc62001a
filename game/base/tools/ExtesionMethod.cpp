#include "game/base/tools/ExtesionMethod.hpp"
#include "engine/base/Numbers.hpp"
#include <algorithm>
#include <cmath>

namespace Proj_vekt {

std::string ExtesionMethod::IntToString(std::uint32_t value, bool twoDigits) {
    return (twoDigits && value < 10 ? "0" : "") + std::to_string(value);
}
std::string ExtesionMethod::IntToString(std::int32_t value, bool twoDigits) {
    auto magnitude = static_cast<std::uint32_t>(value);
    return value < 0 ? "-" + IntToString(-magnitude, twoDigits) : IntToString(magnitude, twoDigits);
}

std::string ExtesionMethod::signEnumToStr(SignT sign) { return std::string(1, "+_;/:-"[static_cast<int>(sign)]); }

engine::OrderedMap<int, std::string> ExtesionMethod::DicSortByKey(const engine::OrderedMap<int, std::string>& map,
                                                                  bool descending) {
    std::vector<int> keys = map.Keys();
    std::ranges::sort(keys);
    if (descending) std::ranges::reverse(keys);
    engine::OrderedMap<int, std::string> sorted;
    for (int key : keys) sorted.Add(key, *map.Find(key));
    return sorted;
}

int ExtesionMethod::FloatToInt(float value, int& digits) {
    constexpr float tooLarge = 2147483648.f;
    digits = 0;
    while (std::trunc(value) != value && std::abs(value * 10) < tooLarge) {
        value *= 10;
        ++digits;
    }
    return engine::Truncate<int>(value);
}

}
