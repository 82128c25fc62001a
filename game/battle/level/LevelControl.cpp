#include "game/battle/level/LevelControl.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/AudioControl.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/ReferencePool.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/guide/GuideControl.hpp"
#include "game/battle/guide/GuideUI.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/screens/FailRewardUI.hpp"
#include "game/battle/screens/Proj_tavriFailUI.hpp"
#include "game/battle/screens/Proj_tavriOverUI.hpp"
#include "game/battle/screens/Proj_tavriPlayUI.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"

namespace Proj_vekt {

using namespace UI::MainMenu;
using State = Constant::PlayStateEnum;

namespace {

constexpr int GiftLevel = 8; // reaching it brings a skin

// The skin that the player gets, or 0 if none is left.
int GiveSkin() {
    const int skin = GameModule::LocalData()->FindGiftSkin(SoldierType::Normal);
    if (skin != 0) ToolControl::I().ToolChange(skin, 1, true, "CoinCost");
    return skin;
}

// Every second victory brings the player less.
int VictoryGold(int nextLevel) { return nextLevel % 2 ? RandomHelper::Random(65, 75) : RandomHelper::Random(25, 50); }

// The lesson's hand points at things on the battle screen, which comes late on slow phones.
Routine BeginLesson(Action begin) {
    co_await Until([] {
        const Ref<Proj_tavriPlayUI> screen = GameModule::UI().GetUI<Proj_tavriPlayUI>();
        return !screen || screen->IsInstance();
    });
    begin();
}

}

LevelControl::LevelControl() {
    isStageSelect = false;
    specialLevelState = NotSpecial;
}
LevelControl::~LevelControl() = default;

void LevelControl::OnInit() {
    Log("账户切换，Level OnInit");
    ConfigMgr& config = GameModule::Config();
    maxLevelNum = static_cast<int>(config.dicLevel.Count()) - 1;
    array_toolLevel.clear();
    for (std::size_t i = 0; i < config.dicAllSkill.Count() / 2; ++i) {
        const AllSkillConfig* skill = config.dicAllSkill.Find(static_cast<int>(i) + 1);
        array_toolLevel.push_back(skill ? skill->unLockLevel : 0);
    }
}

void LevelControl::OnDispose() {
    for (const Own<Tower>& tower : list_tower) tower->Clear();
    GameModule::ADHelper().OnDispose();
    ReferencePool::OnDispose();
}

void LevelControl::SetCurLevel(int level) {
    if (specialLevelState == 0) GameModule::LocalData()->LevelID() = level;
    UpgradeControl::I().RefreshLevelFactor();
}

int LevelControl::SceneId() const {
    if (specialLevelState == FestivalLevel) return festivalScene_;
    Ref<LocalDataManager> save = GameModule::LocalData();
    return save ? save->SceneSkinID() : 1;
}

int LevelControl::GetHaveUnlockLevel() const {
    return static_cast<int>(
        std::ranges::count_if(array_toolLevel, [level = CurLevel()](int unlock) { return unlock <= level; }));
}

// --- The state of play

bool LevelControl::SetPlaySate(State state, bool delayed) {
    if (delayed)
        GameModule::Time().AddEngineTimer(0.1f, false, InThisState([this, state] { OnGamePlayState(state); }));
    else
        OnGamePlayState(state);
    return true;
}

void LevelControl::EnterEarlierLevel(int level) {
    isStageSelect = true;
    SelectLevel = level;
    SetPlaySate(State::Enter, false);
}

void LevelControl::EnterSpecialLevel(SpecialLevelState kind, int level, int scene) {
    specialLevelState = kind;
    SpecialLevel = level;
    festivalScene_ = scene;
    SetPlaySate(State::Enter, false);
}

Action LevelControl::InThisState(Action action) {
    return {this, [this, action, change = stateChanges_] {
                if (change == stateChanges_) action();
            }};
}

void LevelControl::AfterEnd(Action action) {
    GameModule::Time().AddEngineTimer(time_finish_delay, false, InThisState(std::move(action)));
}

// Late taps and requests can't revive a level that has ended or is being left.
bool LevelControl::CanFollow(State state) const {
    const bool hasEnded = CurPlayState == State::Victory || CurPlayState == State::Defeat;
    if (!hasEnded && CurPlayState != State::Again && CurPlayState != State::Exit) return true;
    switch (state) {
    case State::Pause:
    case State::Running:
    case State::Victory:
    case State::Defeat: return false;
    case State::Again: return CurPlayState == State::Defeat;
    default: return true;
    }
}

void LevelControl::OnGamePlayState(State state) {
    if (!CanFollow(state)) return;
    CurPlayState = state;
    ++stateChanges_;
    GameModule::ADHelper().ShowBanner(CurLevel(), state == State::Running);
    GlobalData::PauseGame(state == State::Pause);
    if (state == State::Enter) GameModule::Effect().PrepareSceneEffects();
    WayLineControl::I().OnGamePlayState(state);
    AICampController::I().OnGamePlayState(state);
    SkillControl::I().OnGamePlayState(state);
    UpgradeControl::I().OnGamePlayState(state);
    AudioControl::I().OnGamePlayState(state);
    MsgDispatcher::SendToAll(Constant::Event::GamePlayState, {state});
    if (PVPController::I().ActiveUpdate) return GameControl::I().SetCameraSize(1);

    switch (state) {
    case State::First: return OnFirst();
    case State::Enter: return OnEnter();
    case State::BeforePlay: return OnBeforePlay();
    case State::StartPlay: return OnStartPlay();
    case State::Victory: return OnVictory();
    case State::Defeat: return OnDefeat();
    case State::Again: return OnAgain();
    case State::Exit: return OnExit();
    default: return;
    }
}

void LevelControl::OnFirst() {
    GameModule::ADHelper().firstLevel = CurLevel();
    UpgradeControl::I().CheckUpgradeTip();
    SetPlaySate(State::StartUI, false);
    auto skins = [](SoldierType type) {
        std::vector<int> ids;
        for (const auto& [id, skin] : GameModule::Config().dicSkin)
            if (skin.skinType == static_cast<int>(type)) ids.push_back(id);
        return ids;
    };
    list_normalSkinId = skins(SoldierType::Normal);
    list_defenseSkinId = skins(SoldierType::Defense);
    list_attackSkinId = skins(SoldierType::Attack);
}

void LevelControl::OnEnter() {
    InitEnemySkin();
    TransitionAnima::I()->Hide(InThisState([this] { EnterLevel(); }));
}

void LevelControl::InitEnemySkin() {
    auto draw = [](std::array<int, 3>& models, const std::vector<int>& skins, SoldierType type) {
        for (int& model : models) {
            const SkinConfig* skin =
                skins.empty() ? nullptr : GameModule::Config().dicSkin.Find(RandomHelper::Random(skins));
            model = skin ? skin->prefabId : static_cast<int>(type) * 1000;
        }
    };
    draw(curEnemyEntityId_normal, list_normalSkinId, SoldierType::Normal);
    draw(curEnemyEntityId_defense, list_defenseSkinId, SoldierType::Defense);
    draw(curEnemyEntityId_attack, list_attackSkinId, SoldierType::Attack);
}

// Happens behind the cover.
void LevelControl::EnterLevel() {
    MsgDispatcher::SendMessage(Constant::Event::HomeCovered);
    LoadLevelConfig(CurLevel());
    GameModule::Config().SetLevelSpeed(CurLevel());
    IsGuideLv = GameModule::Config().IsGuideLv(CurLevel()) && !IsStageSelect();
    RefreshCampInfo();
    GameControl& scene = GameControl::I();
    scene.SetCameraSize(CurLevel());
    scene.ShowGameScene();
    scene.LoadGameScene(SceneId());
}

void LevelControl::OnBeforePlay() {
    bool lost = GameModule::LocalData()->DefeatState() == 1;
    // The help costs a video, so videos must be available.
    if (lost && !haveCheck_failReward && GlobalData::ActiveVideoBtn() && !array_toolLevel.empty() &&
        CurLevel() >= array_toolLevel.front())
        GameModule::UI().Show<FailRewardUI>();
    else
        SetPlaySate(State::StartPlay, false);
}

void LevelControl::OnStartPlay() {
    GameModule::UI().Show<Proj_tavriPlayUI>();
    GameModule::LocalData()->DefeatState() = 0;
    GameModule::ADHelper().ReportLevelState(ReportLevelEnum::Start, CurLevel());
    if (IsGuideLv) {
        UpdateManager::Instance()->StartRoutine(BeginLesson(InThisState([] { GuideControl::I().EnterNextStage(); })));
        return;
    }
    ShowMyCampEffect();
    if (IsBossLv && curBoss)
        curBoss->StartAni(InThisState([this] { SetPlaySate(State::Running, true); }));
    else
        SetPlaySate(State::Running, true);
}

void LevelControl::OnVictory() {
    GameModule::UI().Close<GuideUI>();
    const bool isNewLevel = !IsStageSelect() && specialLevelState == 0;
    for (Tower* tower : GetPlayerTower()) ShowEffect(EffectID::TowerUpgrade_1, tower->V3_pos());
    if (!IsStageSelect()) SetCurLevel(CurLevel() + 1);
    isStageSelect = false;
    GameModule::LocalData()->DefeatState() = 2;
    GameStatisticsExpansion::AddEventCount(GameModule::Config().mineStatisticsEventConfig.DailyCompleteLv, 1);
    const int gold = VictoryGold(CurLevel());
    if (specialLevelState == 0)
        ToolControl::I().ToolChange(ToolType::Gold, gold, false, std::string(Constant::Global::LevelSuccess));
    const int gift = isNewLevel && CurLevel() == GiftLevel ? GiveSkin() : 0;
    AfterEnd([this, isNewLevel, gold, gift] {
        ADHelper& ads = GameModule::ADHelper();
        ratingWaits_ = isNewLevel && ads.IsEvaluateLevel(CurLevel());
        if (!ratingWaits_) ads.ShowADInterst(CurLevel(), ADInterstType::LeveOver);
        GameModule::UI().Show<Proj_tavriOverUI>({gold, gift});
    });
}

void LevelControl::OnDefeat() {
    GameModule::LocalData()->DefeatState() = 1;
    GameModule::ADHelper().ReportLevelState(ReportLevelEnum::Fail, CurLevel());
    DelayShowOrCloseUI<Proj_tavriFailUI>(true);
    GameModule::UI().Close<GuideUI>();
}

// The field stays visible until the cover hides it.
void LevelControl::OnAgain() {
    GameModule::UI().Close<GuideUI>();
    GameModule::UI().Close<Proj_tavriPlayUI>();
    TransitionAnima::I()->Hide(InThisState([this] {
        InitGameData();
        LoadPrefabControl::I().ClearModelEntityCache();
        SetPlaySate(State::Enter, true);
    }));
}

void LevelControl::OnExit() {
    GameModule::UI().Close<Proj_tavriPlayUI>();
    isStageSelect = false;
    UpgradeControl::I().spawnRate = 0;
    GameModule::ADHelper().InitInsertAdData();
    TransitionAnima::I()->Hide(InThisState([this] {
        GameModule::UI().Close<GuideUI>();
        levelCfg_.reset();
        ++loads_;
        specialLevelState = NotSpecial;
        InitGameData();
        LoadPrefabControl::I().ClearModelEntityCache();
        // Not earlier, or it would hide the victory. Whatever else opens at home waits for it.
        if (std::exchange(ratingWaits_, false)) GameModule::ADHelper().ShowEvaluate(CurLevel());
        SetPlaySate(State::StartUI, true);
        GameControl::I().ShowHomeScene();
        TransitionAnima::I()->Show();
    }));
}

void LevelControl::Step(float seconds) {
    if (!scoreSumChanged_) return;
    recountTimer_ -= seconds;
    if (recountTimer_ > 0) return;
    RefreshCampInfo();
    recountTimer_ += 1;
}

}
