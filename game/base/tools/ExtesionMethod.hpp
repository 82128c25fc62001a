#pragma once
#include "engine/base/OrderedMap.hpp"
#include <cstdint>

namespace Proj_vekt {

enum class SignT { AddSign, DownLineSign, SemicolonSifg, SlashSign, colonSign, nativSign };

struct ExtesionMethod {
    // Two digits: "07". From 10 on there is no difference.
    static std::string IntToString(std::uint32_t value, bool twoDigits = true);
    static std::string IntToString(std::int32_t value, bool twoDigits = false);
    // "+", "_", ";", "/", ":", "-"
    static std::string signEnumToStr(SignT sign);
    // The same entries in the order of their keys.
    static engine::OrderedMap<int, std::string> DicSortByKey(const engine::OrderedMap<int, std::string>& map,
                                                             bool descending = false);
    // 0.25 gives 25 with 2 digits. As many digits as fit an int; what has none, such as infinity, gives the nearest int.
    static int FloatToInt(float value, int& digits);
};

}
