#include "game/base/ServerTimeModule.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeHelper.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include <cmath>

namespace Proj_vekt {

// Without a server's time, the device's clock is used.
void ServerTimeModule::ReadTime() {
    nowTimestamp_ = Host().GetServerTimeByServerTimeZone();
    if (nowTimestamp_ == 0) nowTimestamp_ = TimeHelper::ToTimestampLong(LocalNow());
}

std::int64_t ServerTimeModule::GetNowTimestampLong() {
    if (nowTimestamp_ == 0) ReadTime();
    return nowTimestamp_;
}

std::string ServerTimeModule::LeftText(int days, int hours, int minutes, int seconds) {
    LangModule& lang = GameModule::Lang();
    return days > 0    ? lang.GetFormat("ServerTimeModule.DhTime", days, hours)
           : hours > 0 ? lang.GetFormat("ServerTimeModule.HmTime", hours, minutes)
                       : lang.GetFormat("ServerTimeModule.MsTime", minutes, seconds);
}

Date ServerTimeModule::GetNowDateTime() { return TimeHelper::ToDateTime(GetNowTimestampLong()); }

void ServerTimeModule::OnInit() {
    if (std::exchange(isInitialized_, true)) return;
    Listen(GlobalEventType::GamePause, {this, &ServerTimeModule::OnGamePause});
    ReadTime();
}

void ServerTimeModule::OnGamePause(const Values& args) {
    if (!args.empty() && !args[0].ToBool()) ReadTime();
}

void ServerTimeModule::Updata(float, float realElapseSeconds) {
    if (!isInitialized_) return;
    tickAccumulator_ += realElapseSeconds;
    if (tickAccumulator_ <= 1) return;
    tickAccumulator_ = std::fmod(tickAccumulator_, 1.0f); // the game may have been suspended overnight
    ReadTime();
    int day = GetTodayOfYear();
    int lastDay = std::exchange(lastDayOfYear_, day);
    if (lastDay == 0 || lastDay == day) return;
    MsgDispatcher::SendToAll(GlobalEventType::RefreshNetTime);
    MsgDispatcher::SendToAll(GlobalEventType::Time_NewDay);
}

void ServerTimeModule::OnDispose() {
    isInitialized_ = ActiveUpdate = false;
    nowTimestamp_ = 0;
    lastDayOfYear_ = 0;
    tickAccumulator_ = 0;
}

}
