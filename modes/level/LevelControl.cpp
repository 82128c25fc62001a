#include "modes/level/LevelControl.hpp"
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "modes/characters/CharacterInfoUI.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/fight/skills/SkillBase.hpp"
#include "modes/level/LevelConst.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/services/InsertControl.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/shared/StatisticsEvent.hpp"

namespace Proj_morlu {
namespace {

using Fight::FightControl;
using UI::MainMenu::CharacterInfoUI;

}

void LevelControl::OnInit() { SysBackKeyHandleControl::I().Init(true); }
void LevelControl::OnDispose() { SysBackKeyHandleControl::I().Dispose(); }

int LevelControl::LevelId() const { return LevelManager::Instance()->saveData.levelId; }
std::int64_t LevelControl::Gold() const { return LevelManager::Instance()->saveData.gold; }
const LevelConfig* LevelControl::Config() const { return ConfigMgr::Instance().dicLevel.Find(ConfigLevelId); }

int LevelControl::MapId() const {
    const ConfigMgr& config = ConfigMgr::Instance();
    int place = (LevelId() - 1) / std::max(config.settingConfig.Scene_LevelMax, 1);
    return place % static_cast<int>(config.dicMap.Count()) + 1;
}

std::optional<Vec3> LevelControl::GroundPoint(Vec2 screenPoint) const {
    if (!LevelCamera) return std::nullopt;
    RayHit hit =
        Raycast(LevelCamera->ScreenRay(screenPoint), GameDefine::RayCast_MaxDis, 1 << GameDefine::Layer_Plane());
    return hit ? std::optional(hit.point) : std::nullopt;
}

// --- Building

void LevelControl::StartLevel() {
    const auto& levels = ConfigMgr::Instance().dicLevel;
    const int fight = LevelManager::Instance()->FightId();
    ConfigLevelId = levels.Has(fight) ? fight : levels.At(levels.Count() - 1).first;
    UpdateManager::Instance()->StartRoutine(LoadScene());
}

// This replaces the game's first scene. If the screens weren't ready yet, their canvas would disappear with it.
Routine LevelControl::LoadScene() {
    co_await Until([] { return Screens().IsInit; });
    ResLoadHelper::LoadScene(LevelConst::Level_SceneName, {this, &LevelControl::OnSceneLoaded});
}

void LevelControl::OnSceneLoaded(Own<ResourcesInfo>) {
    Ref<SceneObject> camera = TheWorld().Find(LevelConst::Level_Camera);
    if (!camera) return FailStart("The scene of the levels can't be read");
    LevelCamera = camera->Get<Camera>();
    Plane = TheWorld().Find(LevelConst::Level_Plane);
    Plane->SetLayer(GameDefine::Layer_Plane());
    PlayerArea = TheWorld().Find(LevelConst::Level_PlayerArea);
    EnmeyArea = TheWorld().Find(LevelConst::Level_EnemyArea);
    playerGrid_.Build(Fight::CampType::Player, PlayerArea);
    enemyGrid_.Build(Fight::CampType::Enemy, EnmeyArea);
    UpdateManager::Instance()->StartRoutine(Build());
}

Routine LevelControl::Build() {
    Ref<CharacterInfoUI> info = Screens().Show<CharacterInfoUI>();
    co_await info->Await();
    LevelManager::Instance()->UnlockMap(MapId());
    ResLoadHelper::LoadPrefab(ConfigMgr::Instance().dicMap.Find(MapId())->model, {this, &LevelControl::OnPlaceLoaded});
    if (!cellMarks_ || !cellLight_) {
        ResLoadHelper::LoadPrefab("boarder_group", {this, &LevelControl::OnCellMarksLoaded});
        ResLoadHelper::LoadPrefab("boarder_green", {this, &LevelControl::OnCellLightLoaded});
        co_await Until([this] { return cellMarks_ && cellLight_; });
    }
    if (Ref<SceneObject> marks = cellMarks_->Instantiate(true, playerGrid_.Node()))
        marks->transform.SetLocalPosition({0, 0, GameDefine::GridSize.y});
    playerGrid_.AddLights([this](Ref<SceneObject> parent) { return cellLight_->Instantiate(false, parent); });
    levelHurtToReward_ = 0;
    co_await EndOfFrame();
    co_await FightControl::I().InitLevelCharacter();
}

void LevelControl::OnPlaceLoaded(Own<ResourcesInfo> place) {
    if (Ref<SceneObject> scenery = place->Instantiate(true, Plane))
        scenery->transform.SetPosition(GameDefine::ScenePos);
}

// --- The round

void LevelControl::ChangeState(GameState::GameState state) {
    MsgDispatcher::SendMessage(GlobalEventType::Relax_ChangeGameState, {state});
}

void LevelControl::Relax_Start() {
    Insert::InsertControl::I().ShowBanner();
    MoveTo(&LevelCamera->Node(), GameDefine::SceneCameraEndPos, GameDefine::SceneCameraAnimaTime);
    RotateTo(&LevelCamera->Node(), GameDefine::SceneCameraEndRotate, GameDefine::SceneCameraAnimaTime);
    ActiveUpdate = true;
    playerGrid_.Node()->SetActive(false);
    FightControl::I().FightStart();
    MsgDispatcher::SendMessage(GlobalEventType::Fight_Start);
    ChangeState(GameState::GameState::Start);
}

void LevelControl::CountVictory() {
    // The gold that blows have already earned is part of the reward. The rest isn't shown before the result.
    if (std::int64_t rest = Config()->successReward - levelHurtToReward_; rest > 0)
        LevelManager::Instance()->ChangeGold(rest, false);
    LevelManager::Instance()->SetLevelId(LevelId() + 1);
    UserDataPrefs::SetInt(LevelConst::MorluLevelId_Global_Key, LevelId());
    GameStatisticsExpansion::AddEventCount(StatisticsEvent::Chapter, 1);
    Insert::InsertControl::I().AddTmpLevelComplete();
}

void LevelControl::Relax_LevelPass() { ChangeState(GameState::GameState::Victory); }
void LevelControl::Relax_Fail() { ChangeState(GameState::GameState::Fail); }

void LevelControl::Relax_ReStart() {
    FightControl::I().FightOver();
    ChangeState(GameState::GameState::Init);
}

// --- Cells and blows

Vec3 LevelControl::GetGridPos(Fight::CampType camp, Cell cell, bool local) const {
    return (camp == Fight::CampType::Player ? playerGrid_ : enemyGrid_).Position(cell, local);
}

void LevelControl::CharacterUnderAttack(Fight::CharacterBase& hit, const Fight::SkillBase& skill) {
    if (hit.IsDead || !hit.CharacterObject || skill.CampType != Fight::CampType::Player || !skill.Belong) return;
    std::int64_t reward = Config()->attackToReward << std::max(skill.Belong->CharacterConfig.stars - 1, 0);
    LevelManager::Instance()->ChangeGold(reward);
    levelHurtToReward_ += reward;
    if (Ref<CharacterInfoUI> info = Screens().GetUI<CharacterInfoUI>())
        info->ShowHurt(hit.ShowPoint() + Fight::FightConst::Hurt_Offset, reward);
}

Ref<SceneObject> LevelControl::GetCharacterStar(int characterId) const {
    Ref<CharacterInfoUI> info = Screens().GetUI<CharacterInfoUI>();
    return info ? info->GetCharacterStar(characterId) : nullptr;
}

}
