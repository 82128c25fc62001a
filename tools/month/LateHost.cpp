#include "tools/month/LateHost.hpp"
#include <algorithm>

using namespace GameFramework;

namespace {

constexpr std::string_view AnsweredLater[] = {
    "showVideoStatic",       "newOrderInfoByGameStatic", "getFailedOrdersByPlatStatic",   "getFixOrdersByPlatStatic",
    "startRestoreStatic",    "loginComStatic",           "checkSensitiveWordByUrlStatic", "getSubscriptionResultStatic",
    "getOnlineOsCountryCode"};

}

LateHost::~LateHost() {
    if (host_) SetHostApplication(host_);
}

void LateHost::Start() {
    host_ = CurrentHostApplication();
    SetHostApplication(this);
}

Value LateHost::Call(std::string_view hostClass, std::string_view method, const Values& arguments) {
    const float chance = random_.Range(0.0f, 1.0f);
    if (chance < 0.5f || std::ranges::find(AnsweredLater, method) == std::end(AnsweredLater))
        return host_->Call(hostClass, method, arguments);
    if (chance < 0.95f)
        StartRoutine(CallLater(std::string(hostClass), std::string(method), arguments, random_.Range(0.0f, 30.0f)));
    return {};
}

engine::Routine LateHost::CallLater(std::string hostClass, std::string method, Values arguments, double seconds) {
    co_await engine::RealSeconds(seconds);
    host_->Call(hostClass, method, arguments);
}
