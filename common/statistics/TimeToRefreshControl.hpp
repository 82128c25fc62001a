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
// Times are those of TimeHelper, in milliseconds. Nothing is saved here: register again, with the time of the last refresh,
// after each load. However long the game was closed, there is one refresh, and its time is the last moment at which the
// clock showed the hour.
class TimeToRefreshControl : public Component {
public:
    using RefreshDelegate = Callback<void(std::int64_t)>;
    static constexpr int Midnight = 0; // the hour that most of them choose

    static Ref<TimeToRefreshControl> I();
    // The host's time; without one that of the device.
    static std::int64_t Now();

    // The countdown hears every second how many milliseconds are left. The interval is in seconds.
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

    // A callback may add some while they are walked.
    std::deque<Registration> registrations_;
    float seconds_ = 0;

    BOOST_DESCRIBE_CLASS(TimeToRefreshControl, (Component), (), (), ())
};

}
