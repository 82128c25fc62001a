#pragma once
#include "engine/scene/Component.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/GameFramework.hpp"
#include <deque>

namespace GameFramework {

// Calls its handlers once a day, each at its own hour:
//
//     TimeToRefreshControl::I()->AddRefreshHandle(0, saved.lastRefresh, {this, &Shop::OnNewDay});
//     void Shop::OnNewDay(std::int64_t now) { saved.lastRefresh = now; ... }
//
// Times are in milliseconds, as in TimeHelper. Nothing is saved here: after each load, register again with the time of
// the last refresh. However long the game was closed, there is only one refresh, and its time is the last moment when
// the clock showed that hour.
class TimeToRefreshControl : public Component {
public:
    using RefreshDelegate = Callback<void(std::int64_t)>;
    static constexpr int Midnight = 0; // the hour that most handlers use

    static Ref<TimeToRefreshControl> I();
    // The host's time, or the device's if the host has none.
    static std::int64_t Now();

    // countdown is called every second with the milliseconds that are left. interval is in seconds.
    void AddRefreshHandle(int hour, std::int64_t lastRefreshTime, RefreshDelegate refresh,
                          RefreshDelegate countdown = {}, int interval = 86400);
    void RemoveRefreshHandle(int hour, const RefreshDelegate& refresh);

    void OnUpdate() override;

private:
    struct Registration {
        int hour;
        std::int64_t interval;
        Date last;
        RefreshDelegate refresh, countdown; // empty once removed
    };
    void Tick(Registration& registration, Date now);
    void OnExitGame(const Values&);

    // A callback may add more while the loop is running.
    std::deque<Registration> registrations_;
    float seconds_ = 0;

    BOOST_DESCRIBE_CLASS(TimeToRefreshControl, (Component), (), (), ())
};

}
