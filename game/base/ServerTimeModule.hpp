#pragma once
#include "engine/time/Date.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The main game's clock. It announces each new day with "RefreshNetTime" and then "Time_NewDay". It counts milliseconds
// as in TimeHelper, and advances about once a second.
class ServerTimeModule : public ControlBase<ServerTimeModule> {
public:
    static constexpr const char* HmsTimeTemp = "{0:D2}:{1:D2}:{2:D2}";

    std::int64_t GetNowTimestampLong();
    static std::int64_t Now() { return I().GetNowTimestampLong(); }
    std::int64_t GetNowTimes() { return GetNowTimestampLong() / 1000; } // seconds
    Date GetNowDateTime();
    int GetTodayOfYear() { return GetNowDateTime().DayOfYear(); }
    bool ConnectedNext() const { return true; } // without a server, the device's clock is used
    // The text of a countdown, in the player's language: "2d 5h", "5h 12m" or "12m 40s".
    static std::string LeftText(int days, int hours, int minutes, int seconds);

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    void OnGamePause(const Values& args);
    void ReadTime();

    bool isInitialized_ = false;
    std::int64_t nowTimestamp_ = 0;
    float tickAccumulator_ = 0;
    int lastDayOfYear_ = 0; // 0: none yet
};

}
