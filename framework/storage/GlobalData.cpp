#include "framework/storage/GlobalData.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

std::string GlobalData::LoginUserID() { return UserDataPrefs::GetString(UserDataKey::LoginUserID); }

void GlobalData::SetLoginUserID(const std::string& id) {
    Host().ReportLoginUserIDChange(LoginUserID(), id);
    UserDataPrefs::SetString(UserDataKey::LoginUserID, id);
}

bool GlobalData::IsReleaseVersion() { return AppSetting::IsVersionPackage || !Host().IsDebugVer(); }

int GlobalData::InstallDay() { return Host().GetDaysByFirstLaunch(); }

bool GlobalData::ActiveVideoBtn() { return Host().GetSDKOpenFunctionState(SDKOpenFunction::AdsVideo, false); }

bool GlobalData::IsGamePause() { return GameFrameEntry::IsPauseGame(); }

void GlobalData::PauseGame(bool pause) { GameFrameEntry::PauseGame(pause, true); }

void GlobalData::CheckNewDay() {
    int lastDay = Day, today = InstallDay();
    if (lastDay == today) return;
    Day = today;
    MsgDispatcher::SendToAll(GlobalEventType::GameEnterNewDay, {today, lastDay});
}

}
