#include "common/shell/APPInfo.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/core/GameInfo.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/GameConst.hpp"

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

bool APPInfo::IsKnownGame(const std::string& name) {
    const std::string list = Folders().streamingAssets + "/" + GameConst::GameInfoFileName;
    const auto games = FromJson<std::vector<GameInfo>>(FileExists(list) ? ReadFile(list) : "");
    return games && std::ranges::count(*games, name, &GameInfo::GameName) > 0;
}

}
