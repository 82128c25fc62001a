#include "common/statistics/TimeToRefreshControl.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeExtend.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace GameFramework {
namespace {

// The last moment when the clock showed this hour.
Date LastTime(int hour, Date now) {
    Date today = now.Midnight().AddHours(hour);
    return now < today ? now.Midnight().AddDays(-1).AddHours(hour) : today;
}

}

Ref<TimeToRefreshControl> TimeToRefreshControl::I() {
    return KeptComponent<TimeToRefreshControl>("TimeToRefreshControl");
}

std::int64_t TimeToRefreshControl::Now() {
    std::int64_t now = SDKToolManager::Instance()->GetServerTimeByServerTimeZone();
    return now > 0 ? now : TimeHelper::ToTimestampLong(LocalNow());
}

void TimeToRefreshControl::AddRefreshHandle(int hour, std::int64_t lastRefreshTime, RefreshDelegate refresh,
                                            RefreshDelegate countdown, int interval) {
    // The end of each game removes all listeners.
    MsgDispatcher::EventHandler onExit(this, &TimeToRefreshControl::OnExitGame);
    MsgDispatcher::RemoveEventListener(GlobalEventType::ExitGame, onExit);
    MsgDispatcher::AddEventListener(GlobalEventType::ExitGame, onExit);
    registrations_.push_back({hour, std::int64_t{interval} * 1000, TimeHelper::ToDateTime(lastRefreshTime),
                              std::move(refresh), std::move(countdown)});
}

void TimeToRefreshControl::RemoveRefreshHandle(int hour, const RefreshDelegate& refresh) {
    for (Registration& each : registrations_)
        if (each.hour == hour && each.refresh == refresh) each.refresh = each.countdown = {};
}

// Registrations are removed a second later, as a refresh may have ended the game.
void TimeToRefreshControl::OnExitGame(const Values&) {
    for (Registration& each : registrations_) each.refresh = each.countdown = {};
}

void TimeToRefreshControl::OnUpdate() {
    seconds_ += Time().DeltaTime();
    if (seconds_ < 1) return;
    seconds_ -= 1;
    std::erase_if(registrations_, [](const Registration& each) { return !each.refresh; });
    Date now = TimeHelper::ToDateTime(Now());
    for (std::size_t i = 0; i < registrations_.size(); ++i) {
        try {
            Tick(registrations_[i], now);
        } catch (const std::exception& error) { // the other handlers still have to run
            CLog::Error("The refresh of a day has failed", error.what());
        }
    }
}

void TimeToRefreshControl::Tick(Registration& registration, Date now) {
    std::int64_t passed = now - registration.last;
    // If the last refresh is more than a day in the future, the clock was wrong.
    if (passed >= registration.interval || passed < -TimeExtend::Day) {
        registration.last = LastTime(registration.hour, now);
        RefreshDelegate refresh = registration.refresh; // it may remove itself
        refresh(TimeHelper::ToTimestampLong(registration.last));
    }
    RefreshDelegate countdown = registration.countdown;
    countdown(registration.interval - (now - registration.last));
}

}
