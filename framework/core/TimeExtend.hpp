#pragma once
#include "framework/core/TimeHelper.hpp"

namespace GameFramework {

// Timestamps in milliseconds.
struct TimeExtend {
    static constexpr std::int64_t Second = 1000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour;

    static constexpr float ToSeconds(int milliseconds) { return static_cast<float>(milliseconds) / Second; }
    // The start of the stamp's day.
    static std::int64_t ToDateStampLong(std::int64_t stamp) {
        return TimeHelper::ToTimestampLong(TimeHelper::ToDateTime(stamp).Midnight());
    }
    static std::int64_t DayToStampLong(float days) { return static_cast<std::int64_t>(days * 24 * 60 * 60 * 1000); }
};

}
