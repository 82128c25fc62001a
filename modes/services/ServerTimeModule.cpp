#include "modes/services/ServerTimeModule.hpp"
#include "engine/data/Json.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GlobalEventType.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/resources/WebRequestManager.hpp"

namespace Proj_morlu {
namespace {

struct ServerTimeData {
    std::int64_t currentTime = 0;
    int code = 0;
};
BOOST_DESCRIBE_STRUCT(ServerTimeData, (), (currentTime, code))

// The device's clock may be off by decades.
int WholeSeconds(std::int64_t milliseconds) {
    return static_cast<int>(std::min<std::int64_t>(std::abs(milliseconds / 1000), std::numeric_limits<int>::max()));
}

}

void ServerTimeModule::InitTimeModule() {
    MsgDispatcher::AddEventListener(GameFramework::GlobalEventType::GamePause, &OnGamePause);
    MsgDispatcher::AddEventListener(GameFramework::GlobalEventType::ExitGame,
                                    [](const Values&) { synchronised_.reset(); });
    OnGamePause({false});
}

void ServerTimeModule::OnGamePause(const Values& args) {
    if (args.empty() || FirstOf<bool>(args)) return;
    Set(TimeHelper::ToTimestampLong(LocalNow()));
    const std::string& service = Services().timeAddress;
    if (!IsPrivateAddress(service)) return CLog::Warning("There is no time service with an encrypted line", service);
    WebRequestManager::Instance()->AddWebRequest(
        service + "/DateServ/date/getCurrentTime.do", "", WebRequestManager::Headers(),
        [](WebRequestEvent event, const WebRequestEventArgs& answer) {
            if (event == WebRequestEvent::Start) return;
            if (event == WebRequestEvent::Failure)
                return CLog::Warning("获取平台服务器时间错误: " + answer.ErrorMessage);
            if (answer.WebResponse.empty()) return CLog::Warning("获取平台服务器时间超时");
            const auto data = FromJson<ServerTimeData>(answer.WebResponse);
            if (!data || data->currentTime <= 0) return CLog::Warning("获取平台服务器数据格式错误");
            Set(data->currentTime);
        });
}

void ServerTimeModule::Set(std::int64_t timestamp) { synchronised_ = {timestamp, Time().UnscaledTime()}; }

std::int64_t ServerTimeModule::GetNowTimestamp() {
    if (!synchronised_) return TimeHelper::ToTimestampLong(LocalNow());
    return synchronised_->timestamp + static_cast<std::int64_t>(Time().UnscaledTime() - synchronised_->time) * 1000;
}
Date ServerTimeModule::GetNowDateTime() {
    return synchronised_ ? TimeHelper::ToDateTime(GetNowTimestamp()) : LocalNow();
}

int ServerTimeModule::GetTimeSecond(std::int64_t a, std::int64_t b) { return WholeSeconds(a - b); }
int ServerTimeModule::GetTimeSecond(Date a, Date b) { return WholeSeconds(a - b); }

}
