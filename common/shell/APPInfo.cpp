#include "common/shell/APPInfo.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/core/HostServices.hpp"

namespace GameCollection {

using namespace GameFramework;

void APPInfo::InitializeApp() {
    Log("InitAppInfo");
    Host().InitSDK();
    GameFrameWorkMono::Init();
    AppSetting::platformType = releasePlatform;
    AppSetting::IsReleaseAB = true;
    Log("IsReleaseAB");
    AppSetting::IsGameColletion = true;
    Log("GameColletion");
}

bool APPInfo::IsKnownGame(const std::string& name) { return name == "Proj_vekt" || name == "Proj_morlu"; }

}
