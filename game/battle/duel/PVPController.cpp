#include "game/battle/duel/PVPController.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/duel/PVPMatchingUI.hpp"
#include "game/battle/duel/PlayerAI.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/screens/Proj_tavriPlayUI.hpp"
#include "game/battle/screens/SkillUI.hpp"

namespace Proj_vekt {

using namespace UI::MainMenu;
using State = Constant::PlayStateEnum;

void PVPController::OnInit() {
    for (const auto& [id, commander] : GameModule::Config().dicCommander)
        commanderWeights_.emplace_back(id, commander.usePercent);
    Listen(Constant::Event::GamePlayState, {this, &PVPController::OnGamePlayState});
}

void PVPController::OnDispose() {
    Clear();
    if (agentObject_) Destroy(agentObject_);
}

void PVPController::Clear() {
    if (!ActiveUpdate) return;
    ActiveUpdate = isSeen_ = false;
    if (commanderSkill_) commanderSkill_->Reset();
    commanderSkill_ = nullptr;
    for (AgentSkillUse& timer : skillTimers_) timer.Clear();
    if (agentObject_) agentObject_->SetActive(false);
}

void PVPController::OnGamePlayState(const Values& args) {
    if (!ActiveUpdate) return;
    LevelControl& level = LevelControl::I();
    switch (args.at(0).As<State>()) {
    case State::Enter: return OnEnter();
    case State::BeforePlay: return OnBeforePlay();
    case State::StartPlay: level.SetPlaySate(State::Running, true); return;
    case State::Victory: return OnVictory();
    case State::Defeat: return OnDefeat();
    case State::Exit: // without a result; the level itself goes home then
        GameModule::UI().Close<PVPMatchingUI>();
        return Clear();
    default: return;
    }
}

// ---- The way in

void PVPController::OnEnter() {
    isSeen_ = false;
    if (!AiPlayer) return Abandon("no opponent");
    CLog::Warning(
        Format("PVP: Id:{0} name:{1} rank:{2} cup:{3}", AiPlayer->id, AiPlayer->nm, AiPlayer->rank, AiPlayer->cn));
    TransitionAnima::I()->Hide(Action(this, [this] {
        if (ActiveUpdate && LevelControl::I().CurPlayState == State::Enter) LoadLevel();
    }));
}

void PVPController::LoadLevel() {
    const auto& maps = GameModule::Config().dicSpecialLevel;
    const SpecialLevelConfig* map = maps.Find(GM_specialLevel ? GM_specialLevel : Map);
    if (!map) map = maps.Find(1);
    if (!map) return Abandon("no map");
    MsgDispatcher::SendMessage(Constant::Event::HomeCovered);
    GameModule::UI().Show<PVPMatchingUI>();
    LevelControl::I().LoadLayout(map->SceneId, false);
    GameControl& scene = GameControl::I();
    scene.LoadGameScene(GameModule::LocalData()->SceneSkinID());
    scene.ShowGameScene();
    UpdateManager::Instance()->StartRoutine(Uncover());
}

// Waits for the screen that shows both players. Otherwise, if that loads slowly, the player would see the bare field.
Routine PVPController::Uncover() {
    if (Ref<PVPMatchingUI> matching = GameModule::UI().GetUI<PVPMatchingUI>()) co_await matching->Await();
    if (!ActiveUpdate || LevelControl::I().CurPlayState != State::Enter) co_return; // the player has left
    TransitionAnima::I()->Show(Action(this, [this] { isSeen_ = ActiveUpdate; }));
}

void PVPController::Updata(float, float) {
    if (!ActiveUpdate) return;
    LevelControl& level = LevelControl::I();
    if (isSeen_ && level.CurLevelCfg()) {
        isSeen_ = false;
        GameModule::UI().Show<Proj_tavriPlayUI>();
        level.RefreshCampInfo();
        level.SetPlaySate(State::BeforePlay, true);
    }
}

void PVPController::Step(float dt) {
    if (!ActiveUpdate) return;
    for (AgentSkillUse& timer : skillTimers_) timer.Updata(dt);
    if (Ref<PlayerAI> agent = agentObject_ ? agentObject_->GetInTree<PlayerAI>() : nullptr) agent->Step(dt);
}

void PVPController::OnBeforePlay() {
    const ConfigMgr& config = GameModule::Config();
    const AgentGradeConfig* grade = config.dicAgentGrade.Find(Grade);
    const AgentSkillUseConfig* skills = grade ? config.dicAgentSkillUse.Find(grade->SkillUseId) : nullptr;
    if (!skills) return Abandon("no opponent of grade " + std::to_string(Grade));
    actionRate = std::clamp(static_cast<float>(grade->ActionRate), 0.f, 1.f);
    if (auto drawn = RandomHelper::GetRandomWeight(commanderWeights_, 1); !drawn.empty())
        curCommanderId = drawn.front().Value;
    for (const CampInfoCfg& camp : LevelControl::I().CurLevelCfg()->CampInfoCfgs)
        if (camp.CampID >= 2 && camp.CampID <= 4) curAgentCampId = camp.CampID;

    skillTimers_.resize(3);
    for (int i = 0; i < 3; ++i) skillTimers_[i].Init(i + 1, curAgentCampId, *skills);
    commanderSkill_ = CommanderBase::Create(curCommanderId);
    commanderSkill_->Init(curCommanderId, curAgentCampId);
    SkillControl::I().opponent = commanderSkill_;
    LoadAgent(grade->AgentPath);
}

void PVPController::LoadAgent(const std::string& path) {
    if (agentObject_)
        TimeHelper::Delay(agentReuseDelay, Action(this, &PVPController::StartPlay));
    else
        GameModule::Resources().LoadPrefab(path, {this, &PVPController::OnLoadAgent}, {std::to_string(Grade)});
}

void PVPController::OnLoadAgent(Own<ResourcesInfo> info) {
    if (!agentObject_ && info) agentObject_ = info->Instantiate(false);
    if (agentObject_)
        StartPlay();
    else if (ActiveUpdate)
        Abandon("no agent");
}

void PVPController::StartPlay() {
    LevelControl& level = LevelControl::I();
    if (!ActiveUpdate || level.CurPlayState != State::BeforePlay) return; // the player has left
    agentObject_->SetActive(true);
    if (Ref<PVPMatchingUI> matching = GameModule::UI().GetUI<PVPMatchingUI>()) matching->MatchEnd();
    level.ShowMyCampEffect();
    level.SetPlaySate(State::StartPlay, false);
}

void PVPController::Abandon(const std::string& reason) {
    CLog::Error("PVP: " + reason);
    IsExitFromPvPModel = true;
    LevelControl::I().SetPlaySate(State::Exit, true);
}

// ---- The end

static Ref<BaseUI> ShowResult(bool isVictory) {
    return GameModule::UI().Open("Proj_vekt.UI.MainMenu", "PvpSettleUI", {isVictory});
}

void PVPController::OnVictory() {
    Ended(true);
    UIModule& screens = GameModule::UI();
    Ref<BaseUI> result = ShowResult(true);
    result->SetVisible(false);
    screens.Close<TipUI>();
    screens.Close<SkillUI>();
    GameModule::ADHelper().ShowADInterst(LevelControl::I().CurLevel(), ADInterstType::LeveOver);
    result->SetVisible(true);
    const auto& events = GameModule::Config().mineStatisticsEventConfig;
    GameStatisticsExpansion::AddEventCount(events.DailyArenaWin, 1);
    GameStatisticsExpansion::AddEventCount(events.ArenaWin, 1);
}

void PVPController::OnDefeat() {
    Ended(false);
    UIModule& screens = GameModule::UI();
    screens.Close<TipUI>();
    screens.Close<SkillUI>();
    ShowResult(false);
}

}
