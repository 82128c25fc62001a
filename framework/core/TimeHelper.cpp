#include "framework/core/TimeHelper.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/core/TimeModule.hpp"
#include <algorithm>

namespace GameFramework {

int TimeHelper::ToTimestamp(Date date) { return static_cast<int>(ToTimestampLong(date) / 1000); }
std::int64_t TimeHelper::ToTimestampLong(Date date) { return date - TimeModule::DefaultStart; }
Date TimeHelper::ToDateTime(std::int32_t seconds) { return ToDateTime(std::int64_t{seconds} * 1000); }
Date TimeHelper::ToDateTime(std::int64_t milliseconds) {
    return TimeModule::DefaultStart.AddMilliseconds(milliseconds);
}

std::string TimeHelper::ToHHMMSS(int seconds) {
    return Format("{0}:{1:D2}:{2:D2}", seconds / 3600, seconds % 3600 / 60, seconds % 60);
}

static std::array<int, 4> SplitSeconds(int seconds) {
    return {seconds / 86400, seconds % 86400 / 3600, seconds % 3600 / 60, seconds % 60};
}

const std::array<int, 4>& TimeHelper::ToDDHHMMSSByArray(int seconds) {
    static std::array<int, 4> parts;
    return parts = SplitSeconds(seconds);
}

std::string TimeHelper::ToDDHHMMSS(int seconds) {
    auto [d, h, m, s] = SplitSeconds(seconds);
    return d > 0 ? Format("{0}d{1:D2}h{2:D2}m", d, h, m) : Format("{0:D2}h{1:D2}m{2:D2}s", h, m, s);
}

std::string TimeHelper::MSecondToString(int milliseconds) {
    int seconds = milliseconds / 1000, rest = milliseconds % 1000;
    return seconds < 60 ? Format("{0}.{1:D3}", seconds, rest)
                        : Format("{0}:{1:D2}.{2:D3}", seconds / 60, seconds % 60, rest);
}

std::string TimeHelper::ToMMSS(std::span<const int> parts) {
    return parts.empty() ? "" : Format("{0:D2}:{1:D2}", parts[0], parts.size() > 1 ? parts[1] : 0);
}

std::string TimeHelper::ToSDKNotificationformat(Date date) { return date.Format("yyyy-MM-dd HH:mm"); }

std::string TimeHelper::ToSDKNotificationData(float days, float hours, float minutes, float seconds) {
    return ToSDKNotificationformat(LocalNow()
                                       .AddDays(std::max(days, 0.f))
                                       .AddHours(std::max(hours, 0.f))
                                       .AddMinutes(std::max(minutes, 0.f))
                                       .AddSeconds(std::max(seconds, 0.f)));
}

std::string TimeHelper::ToSDKNotificationFixedData(int days, int hour, int minute, int second) {
    Date day = LocalNow().Midnight().AddDays(std::max(days, 0));
    return ToSDKNotificationformat(day.AddSeconds(hour * 3600.0 + minute * 60.0 + second));
}

namespace {

Routine CallLater(float seconds, Action action) {
    co_await Seconds(seconds);
    action();
}

}

void TimeHelper::Delay(float seconds, Action action) {
    GameFrameWorkMono::Instance()->StartRoutine(CallLater(seconds, std::move(action)));
}

}
