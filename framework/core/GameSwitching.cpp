// How GameFrameEntry sets up a game, pauses it and leaves it for another.
#include "engine/app/Application.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/Converter.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/TransitionAnima.hpp"

namespace GameFramework {
namespace {

constexpr float DefaultDpi = 96;

void EnterBootScene(const std::string& nextGame, bool toMenu) {
    GameFrameEntry::IsGoGameMenu = toMenu;
    GlobalData::MineAppName = nextGame;
    LoadScene("GameFrameworkLoad");
}

// If several are requested while the screen is still turning black, the last one wins.
void GoBehindCover(const std::function<void()>& go) {
    static int lastAsked = 0;
    TransitionAnima::I()->Hide([go, asked = ++lastAsked] {
        if (asked == lastAsked) go();
    });
}

}

void GameFrameEntry::CommonSettings() {
    Host().InitSDK();
    float dpi = TheApplication().Dpi();
    Utility::Converter::ScreenDpi = dpi > 0 ? dpi : DefaultDpi;
    TheApplication().targetFrameRate = AppSetting::GameFrameRate;
    TheApplication().SetSleepTimeout(-1);
    Host().SetAdsGameName(AppSetting::ReruRizaName() + "," + AppSetting::reruRizaModelName);

    bool release = GlobalData::IsReleaseVersion();
    bool log = !release || Host().IsSupportLogStatic();
    CLog::SetIsShowLog(log);
    if (log && release) {
        Host().ShowToast("警告：正式包开启了日志");
        Host().ReportGMLogOpen();
    }
}

void GameFrameEntry::PauseGame(bool pause, bool setTimeScale) {
    if (setTimeScale) engine::Time().SetScale(pause ? 0 : 1);
    GameFrameWorkMono::Instance()->PauseByGame(pause);
}

bool GameFrameEntry::IsPauseGame() { return GameFrameWorkMono::Instance()->pauseState == PauseState::Pause; }

void GameFrameEntry::EnterHomeUI() {
    static int count = 0;
    Host().TriggerPermissionRequest(++count, static_cast<float>(engine::Time().Time()));
    Host().ShowUpdateDalogStatic();
}

void GameFrameEntry::StartGame(const std::string& appName, const std::string& gameMenuScene) {
    GoBehindCover([=] {
        if (!gameMenuScene.empty()) GameMenuSceneName = gameMenuScene;
        MsgDispatcher::SendToAll(GlobalEventType::ReadyExitGame);
        Host().HideBanner();
        EnterBootScene(appName, false);
    });
}

void GameFrameEntry::BackToGameGameMenu() {
    GoBehindCover([] {
        Host().HideBanner();
        MsgDispatcher::SendToAll(GlobalEventType::ReadyExitGame);
        EnterBootScene(Host().IsGameHomeEngine() ? "0" : "-1", true);
    });
}

void GameFrameEntry::StartOtherEngineGame(int engineType, const std::string& gameName) {
    if (engineType == 1) {
        CLog::Error("StartOtherEngineGame: a game of this engine is started with StartGame", gameName);
        return;
    }
    // Listeners still see the game that is being left.
    MsgDispatcher::SendToAll(GlobalEventType::ReadyExitGame);
    GlobalData::EngineType = engineType;
    GlobalData::GameName = gameName;
    EnterBootScene("-1", false);
}

}
