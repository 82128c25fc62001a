#include "game/start/launcher/GameFrameworkLoad.hpp"
#include "common/shell/APPInfo.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/resources/VersionMondule.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GameConst.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIModule.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "sdk/KZQSDKManager.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace GameCollection {

using namespace GameFramework;

namespace {

constexpr const char* NoGame = "-1";

}

void GameFrameworkLoad::OnCreated() {
    if (Ref<UIModule> ui = GameFrameEntry::HaveModule<UIModule>()) ui->CloseAllNow();
}

void GameFrameworkLoad::OnStarted() {
    KZQSDKManager::Instance()->AdddStartGameAction(&GameFrameworkLoad::StartGameByHost);
    CLog::Log("进入到GameFrameworkLoad场景");
    EndLastGame();
    GameFrameEntry::Shutdown();
    if (GameFrameEntry::IsGoGameMenu) return GoToMenu();
    if (GlobalData::MineAppName != NoGame)
        StartRoutine(InitializeModules());
    else if (!std::exchange(isFirstEntry_, false))
        SDKToolManager::Instance()->ShowUnionGameStatic(GlobalData::EngineType, GlobalData::GameName);
}

// A game that was left while still starting doesn't listen to "ExitGame" yet, and would keep running beside the next
// one.
void GameFrameworkLoad::EndLastGame() {
    std::vector<Ref<GameStartEntry>> entries;
    for (SceneObject* root : TheWorld().Roots())
        for (const Ref<GameStartEntry>& entry : root->GetAllInTree<GameStartEntry>(Inactive::Include))
            entries.push_back(entry);
    if (entries.empty()) return;
    MsgDispatcher::SendMessage(GameFramework::GlobalEventType::ExitGame);
    // Destroyed at once; otherwise anything that the next game starts on it now would be lost too.
    DestroyNow(&UpdateManager::Instance()->Node());
    for (const Ref<GameStartEntry>& entry : entries)
        if (entry) DestroyNow(&entry->Node());
}

void GameFrameworkLoad::GoToMenu() {
    if (GlobalData::MineAppName == NoGame) return SDKToolManager::Instance()->GoUnionGameHomeStatic();
    if (GameFrameEntry::GameMenuSceneName.empty()) return CLog::Error("游戏菜单场景是空的");
    LoadScene(GameFrameEntry::GameMenuSceneName);
}

void GameFrameworkLoad::StartGameByHost(const std::string& gameName) {
    if (!APPInfo::IsKnownGame(gameName)) return CLog::Error("The host asked for a game that is not here", gameName);
    GameFrameEntry::StartGame(gameName, "");
}

Routine GameFrameworkLoad::InitializeModules() {
    AppSetting::SetReruRizaName(GlobalData::MineAppName);
    GameFrameEntry::GetModule<VersionMondule>();
    GameFrameEntry::GetModule<AssetbundleModule>();
    GameFrameEntry::GetModule<ResourcesModule>();
    for (const Ref<GameFrameModule>& module : GameFrameEntry::GetAllModule()) {
        moduleReady_ = false;
        GameFrameEntry::Initialize(*module, {this, &GameFrameworkLoad::OnModuleReady});
        co_await NextFrame();
        co_await Until([this] { return moduleReady_; });
    }
    CLog::Log("模块Initialize完成");
    GameFrameEntry::Start();
    Own<ResLoader> scene = GameFrameEntry::GetModule<ResourcesModule>().LoadScene(GameConst::ReruRizaMainScene, {});
    GameFrameEntry::ResourcesModuleUpdate(Time().DeltaTime(), Time().UnscaledDeltaTime());
    // Loading the new scene ends this one, and this routine with it.
    co_await Until([scene] { return scene->State == LoadState::State_Error; });
    FailStart("The game's main scene can't be read");
}

}
