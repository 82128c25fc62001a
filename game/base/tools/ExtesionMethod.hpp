#pragma once
#include "engine/base/OrderedMap.hpp"
#include <cstdint>

namespace Proj_vekt {

enum class SignT { AddSign, DownLineSign, SemicolonSifg, SlashSign, colonSign, nativSign };

struct ExtesionMethod {
    // `twoDigits` pads numbers below 10: "07".
    static std::string IntToString(std::uint32_t value, bool twoDigits = true);
    static std::string IntToString(std::int32_t value, bool twoDigits = false);
    // "+", "_", ";", "/", ":", "-"
    static std::string signEnumToStr(SignT sign);
    // Returns the entries sorted by key.
    static engine::OrderedMap<int, std::string> DicSortByKey(const engine::OrderedMap<int, std::string>& map,
                                                             bool descending = false);
    // For 0.25, returns 25 and sets `digits` to 2. Keeps as many digits as fit in an int; infinity gives the nearest
    // int.
    static int FloatToInt(float value, int& digits);
};

}
