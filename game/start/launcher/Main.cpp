#include "game/start/launcher/Main.hpp"
#include "common/shell/APPInfo.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/TransitionAnima.hpp"

namespace GameCollection {

using namespace GameFramework;

void Main::OnCreated() {
    UserDataPrefs::OnInit();
    TheWorld().Keep(&Node());
}

void Main::OnStarted() {
    GlobalData::appDefaultLangType = appDefaultLangType;
    GlobalData::localELangLibrary = static_cast<LocalELangLibrary>(langLibrary);
    LangModule::GetAPPLangType(GlobalData::localELangLibrary, GlobalData::appDefaultLangType);
    if (!JumpChoiseGame) {
        GameFrameEntry::GameMenuSceneName = ChoiseGameScene;
        LoadScene(ChoiseGameScene);
        return;
    }
    std::string game = GlobalData::ReruRizaMainGame;
    if (APPInfo::IsKnownGame(game)) {
        CLog::Log("启动本地存储的主玩发=" + game);
    } else {
        game = DefaultGame;
        CLog::Log("本地没有存储主玩发,启动默认值=" + game);
        GlobalData::ReruRizaMainGame = game;
    }
    TransitionAnima::I()->HideAtOnce();
    GameFrameEntry::StartGame(game, "");
}

}
