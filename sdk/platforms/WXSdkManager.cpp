#include "sdk/platforms/WXSdkManager.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "sdk/CashDataUtility.hpp"
#include <algorithm>

namespace GameFramework {

bool WXSdkManager::AdsIsReady() {
    if (!adsHandler_) engine::LogWarning("微信广告实例未初始化");
    return adsHandler_ && adsHandler_->AdsIsReady();
}

void WXSdkManager::OnNewEventOnlyOnce(Text eventId, Text jsonProperties) {
    std::vector<std::string>& sent = CashDataUtility::SDKCashData().OnceReportKeys;
    if (std::ranges::count(sent, eventId)) return CLog::Log(LogTAG::SDK, "WX：单次上报事件[" + eventId + "]已经上报过");
    OnNewEvent(eventId, jsonProperties);
    sent.push_back(eventId);
    CashDataUtility::SaveCashData();
}

}
