#pragma once
#include "framework/core/TimeHelper.hpp"

namespace GameFramework {

// Timestamps in milliseconds, by the day.
struct TimeExtend {
    // The beginning of its day.
    static std::int64_t ToDateStampLong(std::int64_t stamp) {
        return TimeHelper::ToTimestampLong(TimeHelper::ToDateTime(stamp).Midnight());
    }
    static std::int64_t DayToStampLong(float days) { return static_cast<std::int64_t>(days * 24 * 60 * 60 * 1000); }
};

}
