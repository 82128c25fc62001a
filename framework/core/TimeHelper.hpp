#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/GameFramework.hpp"
#include <array>
#include <span>

namespace GameFramework {

// Timestamps, durations and dates as numbers and text. Timestamps count from TimeModule::DefaultStart, without time
// zones: int in seconds (until 2038), int64 in milliseconds.
struct TimeHelper {
    static int ToTimestamp(Date date);
    static std::int64_t ToTimestampLong(Date date);
    static Date ToDateTime(std::int32_t seconds);
    static Date ToDateTime(std::int64_t milliseconds);
    // "Thursday, January 1, 1970", and with the time "Thursday, January 1, 1970 8:00:00 AM"
    static std::string ToDateTimeString(std::integral auto timestamp) {
        return ToDateTime(timestamp).Format(Date::LongPattern);
    }
    static std::string ToLongTimeString(std::integral auto timestamp) {
        return ToDateTime(timestamp).Format(Date::FullPattern);
    }

    // "1:02:05", "100:00:00"
    static std::string ToHHMMSS(int seconds);
    // "23h59m59s", "1d01h01m"
    static std::string ToDDHHMMSS(int seconds);
    // Days, hours, minutes, seconds. The next call overwrites the result.
    static const std::array<int, 4>& ToDDHHMMSSByArray(int seconds);
    // "1.234", "1:01.005"
    static std::string MSecondToString(int milliseconds);
    // The first two numbers: "05:09"
    static std::string ToMMSS(std::span<const int> parts);

    // "2024-02-28 22:00", for notifications.
    static std::string ToSDKNotificationformat(Date date);
    // This far from now. Negative values are ignored.
    static std::string ToSDKNotificationData(float days = 0, float hours = 0, float minutes = 0, float seconds = 0);
    // This many days from now, at this time of day.
    static std::string ToSDKNotificationFixedData(int days = 0, int hour = 0, int minute = 0, int second = 0);

    // Calls the action after this many seconds of game time.
    static void Delay(float seconds, Action action);
};

}
