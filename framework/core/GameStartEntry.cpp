#include "framework/core/GameStartEntry.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/data/Saves.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/render/Quality.hpp"
#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/FsmManager.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/ObjectPoolManager.hpp"
#include "framework/core/ProcedureManager.hpp"
#include "framework/core/ReruRizaLogicModule.hpp"
#include "framework/core/TimeModule.hpp"
#include "framework/media/AudioManager.hpp"
#include "framework/media/EffectModule.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/resources/VersionMondule.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIModule.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {
namespace {

template<class Module>
void Initialize(Action onDone = {}) {
    GameFrameEntry::Initialize(GameFrameEntry::GetModule<Module>(), std::move(onDone));
}

void ApplyPhysicsAndQuality() {
    Physics().gravity = {0, -9.81f, 0};
    Physics().sleepThreshold = 0.005f;
    TheQuality() = {};
    TheApplication().SetVerticalSync(0);
}

}

void IGameStart::LoadingUIShow() { gameStartEntry->LoadConfigBundle(); }
void IGameStart::InitConfigOver() { gameStartEntry->EnterGameLogic(); }

void GameStartEntry::OnCreated() {
    gameStart_ = Get<IGameStart>();
    if (!gameStart_) {
        CLog::Error("游戏启动失败，缺少游戏启动入口脚本");
        return;
    }
    gameStart_->gameStartEntry = this;
    if (AppSetting::IsGameColletion) {
        AppName = GlobalData::MineAppName;
        appDefaultLangType = GlobalData::appDefaultLangType;
        langLibrary = static_cast<int>(GlobalData::localELangLibrary);
    }
    AppSetting::SetReruRizaName(AppName);
    TheWorld().Keep(&Node());
    UserDataPrefs::OnInit();

    Initialize<VersionMondule>({this, &GameStartEntry::OnVersionModuleReady});
}

void GameStartEntry::OnVersionModuleReady() {
    Log("VersionMondule初始化完成");
    Initialize<AssetbundleModule>({this, &GameStartEntry::OnAssetbundleModuleReady});
}

void GameStartEntry::OnAssetbundleModuleReady() {
    Log("资源模块初始化完成，开始初始化其他次级模块");
    Initialize<ResourcesModule>();
    Initialize<UIModule>();
    Initialize<LangModule>();
    Initialize<FsmManager>();
    Initialize<ReruRizaLogicModule>();
    Initialize<TimeModule>();
    Initialize<EffectModule>();
    Initialize<ObjectPoolManager>();
    Initialize<ProcedureManager>({this, &GameStartEntry::OnCoreModulesReady});
}

void GameStartEntry::OnCoreModulesReady() {
    GameFrameEntry::Start();
    Log("核心模块初始化完成");
    GamePath::Instance().FindReruRizaPath();
    stage_ = Stage::Configuration;
    GameFrameEntry::GetModule<LangModule>().SetLocalLangLibrary(static_cast<LocalELangLibrary>(langLibrary),
                                                                appDefaultLangType);
    gameStart_->InitPatchManager();
}

void GameStartEntry::LoadConfigBundle() {
    Log("LoadingUIOpen");
    Host().EngineGameStart();
    ResLoadHelper::LoadAsset("data/config", {this, &GameStartEntry::OnConfigLoaded});
}

void GameStartEntry::OnConfigLoaded(Own<ResourcesInfo> config) {
    if (!config->isReady()) return FailStart("The game's configuration can't be read");
    Log("ConfigLoadOver");
    gameStart_->InitConfig(config);
}

void GameStartEntry::EnterGameLogic() {
    GlobalData::IsLookVideo = false; // may still be set from the last game if the host never answered
    Log("开始初始化进游戏前的逻辑");
    if (AppSetting::IsGameColletion) ApplyPhysicsAndQuality();
    gameStart_->SetLayerCollisionMatrix();
    gameStart_->MnieGameProjectSetting();
    gameStart_->RegisterProcedure();
    gameStart_->RegisterLogicCtr();
    AudioManager::Instance().InitAudioManager();
    GameFrameEntry::GetModule<ReruRizaLogicModule>().InitCtrl();
    stage_ = Stage::Running;
    Log("开始游戏");
    Host().SetGameId(gameId);
    GameFrameEntry::CommonSettings();
    Host().StartReruRiza();
    MsgDispatcher::AddEventListener(GlobalEventType::ExitGame, {this, &GameStartEntry::OnExitGame});
    gameStart_->StartGame();
}

void GameStartEntry::OnUpdate() {
    float scaled = engine::Time().DeltaTime(), unscaled = engine::Time().UnscaledDeltaTime();
    if (stage_ == Stage::Configuration) GameFrameEntry::ResourcesModuleUpdate(scaled, unscaled);
    if (stage_ == Stage::Running) GameFrameEntry::Update(scaled, unscaled);
}

void GameStartEntry::OnFocus(bool focused) {
    Log("OnApplicationFocus：" + Value(focused).ToText());
    if (!EnterGame) return;
    if (!GlobalData::IsLookVideo) MsgDispatcher::SendToAll(GlobalEventType::GamePause, {!focused});
    if (focused) return;
    CLog::LogByColor(CLog::Red, "游戏失去焦点，开始上传数据");
    Save();
    Log("数据存储完成");
}

void GameStartEntry::OnQuit() {
    EnterGame = false;
    Save();
    Log("游戏退出，数据存储完成");
}

void GameStartEntry::Save() {
    const SaveTogether group;
    UserDataPrefs::OnSave();
    DataManagerPool::Instance().SaveData();
    TellSaved();
}

void GameStartEntry::TellSaved() {
    if (gameStart_) gameStart_->OnSaved();
}

void GameStartEntry::OnExitGame(const Values& args) {
    Log("客户端逻辑退出完成，开始释放资源");
    stage_ = Stage::Ended;
    Guarded("The end of the sounds", [] { AudioManager::Instance().Destroy(); });
    Guarded("The end of the purchases", [] { Host().CloseIapProcedure(); });
    Guarded("The game's last save", [this] { TellSaved(); });
    Destroy(&Node());
    Destroy(&UpdateManager::Instance()->Node());
    UserDataPrefs::OnSave();
    MsgDispatcher::ClearEvent();
    EnterGame = false;
}

void GameStartEntry::Log(const std::string& text) const {
    if (isShowInitGameLog) CLog::Log(text);
}

}
