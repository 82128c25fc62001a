#include "sdk/permissions/IDFAHelper.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace GameFramework {
namespace {

// The host's answers.
constexpr int NeverAsked = -1, Allowed = 1, NoIdOnDevice = 2;

int TrackState() { return AppInfoManager::Instance()->GetATTrackStateStatic(); }

}

void IDFAHelper::ReportOnce(const std::string& what) {
    ReportManager::Instance()->OnEventOnlyOnce("IDFAreward", what + "_" + AppSetting::ReruRizaName());
}

IDFAState IDFAHelper::RefreshState() {
    int state = TrackState();
    if (state == NoIdOnDevice) return currentState = IDFAState::NoIDFA;
    if (state == Allowed) {
        ReportOnce("Open");
        currentState = IDFAState::NoReceiveAward;
    } else {
        if (GlobalData::IDFAIsOpen == 1) ReportOnce("Close");
        currentState = IDFAState::NoOpenIDFA;
    }
    GlobalData::IDFAIsOpen = state == Allowed;
    if (GlobalData::IDFAReceiveAward != 0) currentState = IDFAState::ReceiveAward;
    return currentState;
}

bool IDFAHelper::RefreshIDFAEnterState() {
    constexpr LogTAG SDK = LogTAG::SDK;
    bool enabled = AppInfoManager::Instance()->GetOnlineConfigParams("IDFA_Game_" + AppSetting::ReruRizaName()) == "1";
    RefreshState();
    if (!enabled) {
        CLog::Log(SDK, "IDFA:在线参数配置错误");
        return entryVisible = false;
    }
    if (SDKExtension::IsInReview()) {
        CLog::Log(SDK, "IDFA:审核状态，不开启入口");
        return entryVisible = false;
    }
    CLog::Log(SDK, Format("IDFA:iDFAState={0}", currentState));
    return entryVisible = currentState == IDFAState::NoOpenIDFA || currentState == IDFAState::NoReceiveAward;
}

void IDFAHelper::OnEnterClick() {
    if (currentState != IDFAState::NoOpenIDFA) return;
    ReportOnce("Click");
    if (TrackState() == NeverAsked)
        AppInfoManager::Instance()->ShowAllowedUserATTrackStatic();
    else
        AppInfoManager::Instance()->ShowPreferences();
}

void IDFAHelper::MarkTrackingOpen() {
    if (currentState == IDFAState::NoReceiveAward) GlobalData::IDFAIsOpen = 1;
}

void IDFAHelper::TakeReward() {
    GlobalData::IDFAReceiveAward = 1;
    UserDataPrefs::OnSave();
    currentState = IDFAState::ReceiveAward;
}

}
