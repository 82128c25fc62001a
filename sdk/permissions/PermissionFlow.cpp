#include "sdk/permissions/PermissionFlow.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace GameFramework {
namespace {

using LogTAG::SDK;

}

bool PermissionFlow::ParsingParams(const std::string& text) {
    std::vector<std::string> pieces = Split(text, "_");
    if (pieces.size() != 2) {
        CLog::Log(SDK, "解析[" + text + "]参数失败，参数格式错误=");
        return false;
    }
    auto count = ParseInt(pieces[0]);
    auto seconds = ParseFloat(pieces[1]);
    if (count) needOpenUICount = *count;
    if (count && seconds) {
        needGameTimes = *seconds;
        return true;
    }
    CLog::Log(SDK, "解析参数失败，解析[" + text + "]时发生了异常" + "[" + pieces[count ? 1 : 0] + "] is no number");
    return false;
}

std::string PermissionFlow::Params() const { return Format("{0}_{1}", needOpenUICount, needGameTimes); }

// ---- Notifications

PushPermissionFlow::PushPermissionFlow() {
    bool isAllowed = SDKToolManager::Instance()->IsAllowedUserNotificationStatic() != 0;
    if (SDKExtension::IsInReview() || isAllowed || GlobalData::NoticeCount != 0) return;
    isNeedRequestPermission = true;
    std::string params = AppInfoManager::Instance()->GetOnlineConfigParams("Notice_touchtime");
    if (!params.empty()) {
        if (ParsingParams(params)) {
            GlobalData::NoticeTouchtime = Params();
            return;
        }
        std::string last = GlobalData::NoticeTouchtime;
        if (!last.empty()) {
            if (ParsingParams(last)) return;
            GlobalData::NoticeTouchtime = "";
        }
    }
    needOpenUICount = 1;
    needGameTimes = 0;
}

bool PushPermissionFlow::IsTriggered(int openUICount, float gameTimes) {
    return isNeedRequestPermission && openUICount >= needOpenUICount && gameTimes >= needGameTimes;
}

void PushPermissionFlow::Request() {
    GlobalData::NoticeCount = 1;
    SDKToolManager::Instance()->ShowAllowedUserNotificationStatic();
}

// The system asks only once; after that, the player has to use its settings.
void PushPermissionFlow::ActivelyRequestPermission() {
    if (SDKExtension::IsInReview()) return CLog::Log(SDK, "审核开，不进行推送权限申请！！！！");
    if (GlobalData::NoticeCount != 0) return AppInfoManager::Instance()->JumpToAppSetting();
    CLog::Log(SDK, "系统申请还没有弹出，调用系统申请");
    Request();
}

// ---- Tracking

IDFAPermissionFlow::IDFAPermissionFlow() {
    if (SDKExtension::IsInReview()) {
        isNeedRequestPermission = true;
        return;
    }
    std::string params = AppInfoManager::Instance()->GetOnlineConfigParams("IDFA_touchtime");
    if (params.empty() || !ParsingParams(params)) return;
    isNeedRequestPermission = true;
    GlobalData::IDFATouchtime = Params();
}

bool IDFAPermissionFlow::IsTriggered(int openUICount, float gameTimes) {
    constexpr int neverAsked = -1;
    CLog::Log(SDK, Format("IDFA:触发检查权限OpenHomeUITimes=[{0}] GameTimes=[{1}] isNeedRequestPermission=[{2}]",
                          openUICount, gameTimes, isNeedRequestPermission));
    if (!isNeedRequestPermission) return false;
    int state = SDKExtension::IsInReview() ? neverAsked : AppInfoManager::Instance()->GetATTrackStateStatic();
    CLog::Log(SDK, Format("IDFA:当前IDFA的状态{0}", state));
    CLog::Log(SDK, Format("IDFA:needOpenUICount={0} OpenUICount={1} needGameTimes={2} GameTimes={3} ", needOpenUICount,
                          openUICount, needGameTimes, gameTimes));
    return state == neverAsked && openUICount >= needOpenUICount && gameTimes >= needGameTimes;
}

void IDFAPermissionFlow::Request() {
    CLog::Log(SDK, "IDFA:申请IDFA权限");
    AppInfoManager::Instance()->ShowAllowedUserATTrackStatic();
}

}
