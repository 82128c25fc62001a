#include "game/battle/screens/Proj_tavriPlayUI.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/ui/Canvas.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/towers/TowerCanvas.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/screens/Proj_tavriPauseUI.hpp"
#include "game/battle/screens/SkillUI.hpp"
#include <algorithm>

namespace Proj_vekt::UI::MainMenu {

using Constant::PlayStateEnum;

static constexpr const char* DiamondPacks = "DiamondsBuyPopUI"; // a screen of the shop

void Proj_tavriPlayUI::InitializeLater() {
    const LevelControl& level = LevelControl::I();
    Listen(GlobalEventType::BossHealthChange, {this, &Proj_tavriPlayUI::OnBossHealthChange});
    Listen(Constant::Event::GamePlayState, {this, &Proj_tavriPlayUI::OnGamePlayState});
    RefreshDiamondDisplay({});
    Get("canvasItem")->SetActive(false);
    for (const char* cheat : {"GoldfingerBtn", "btn_fastDefeat"})
        Get(cheat)->SetActive(LoadPrefabControl::I().IsEditor);
    sceneObject->Get<AnimationPlayer>()->Play("GamePlayUI_Start");
    Get<Image>("TipMeBg")->SetColor(GameModule::Config().GetCampColor(level.PlayerCampID));
    Get("soldier")->SetActive(!GameModule::UI().GetUI<SkillUI>());
    Get<Text>("LevelText")->SetText(LevelCaption());
    Get("slider_boss")->SetActive(level.IsBossLv || level.specialLevelState != 0);
    if (level.IsBossLv && level.curBoss) {
        Get<Slider>("slider_boss")->SetLimits(0, static_cast<float>(level.curBoss->Score()));
        OnBossHealthChange({level.curBoss->Score()});
    }
    BindTowerPanels();
    EachFrame({this, &Proj_tavriPlayUI::PlaceTowerPanels});
    EachFrame({this, &Proj_tavriPlayUI::PlaceSign});
    if (PVPController::I().ActiveUpdate) ShowDuel();
}

std::string Proj_tavriPlayUI::LevelCaption() const {
    const LevelControl& level = LevelControl::I();
    if (level.specialLevelState != 0) return GameModule::Lang().Get("ValentineUI.ChallengeCavalrySkin");
    if (level.CurLevel() < 1) return {};
    return GameModule::Lang().Get("startUI/level") + " " + std::to_string(level.CurLevel());
}

void Proj_tavriPlayUI::OpenLater() {
    AddClick(Get<Button>("btn_again"), this, &Proj_tavriPlayUI::OnAgainClick);
    AddClick(Get<Button>("GoldfingerBtn"), this, &Proj_tavriPlayUI::OnGoldfingerClick);
    AddClick(Get<Button>("btn_fastDefeat"), this, &Proj_tavriPlayUI::OnFastDefeatClick);
    AddClick(Get<Button>("PauseBtn"), this, &Proj_tavriPlayUI::OnPauseClick);
    AddClick(Get<Button>("imgDiamondInfo"), this, &Proj_tavriPlayUI::OnDiamondInfoClick);
    Listen(GlobalEventType::ToolChange, {this, &Proj_tavriPlayUI::RefreshDiamondDisplay});
}

void Proj_tavriPlayUI::CloseBefore() { GameModule::UI().Close<SkillUI>(); }
void Proj_tavriPlayUI::OnDispose() { GameModule::UI().CloseForName(DiamondPacks); }

void Proj_tavriPlayUI::RefreshDiamondDisplay(const Values& args) {
    if (!sceneObject || (!args.empty() && args[0].ToInt() != static_cast<int>(ToolType::Diamond))) return;
    DiamondText()->SetText(std::to_string(GameModule::LocalData()->GetDiamondsNum()));
}

// After the end, only the numbers above the towers stay, until the result covers them.
void Proj_tavriPlayUI::OnGamePlayState(const Values& args) {
    const auto state = args[0].As<PlayStateEnum>();
    if (state == PlayStateEnum::Victory || state == PlayStateEnum::Defeat) Get("bars")->SetActive(false);
}

void Proj_tavriPlayUI::OnBossHealthChange(const Values& args) {
    Get<Slider>("slider_boss")->SetValue(args[0].ToFloat());
    Get("slider_boss")->GetInTree<Text>(Inactive::Include)->SetText(std::to_string(args[0].ToInt()));
}

// ---- The numbers over the towers

void Proj_tavriPlayUI::BindTowerPanels() {
    const LevelControl& level = LevelControl::I();
    for (const Own<Tower>& tower : level.list_tower)
        if (tower->IsActive() && tower.Get() != level.curBoss.Get()) tower->SetTowerCanvas(GetCanvasObj());
}

// Places them again whenever the display changes its size.
void Proj_tavriPlayUI::PlaceTowerPanels() {
    const Vec2 view = rectTransform().Size();
    if (std::exchange(view_, view) == view) return;
    for (const Own<Tower>& tower : LevelControl::I().list_tower)
        if (tower->IsActive() && tower->canvas()) tower->canvas()->SetUIPos(tower->grade());
}

// Places it at the feet of the commander, who makes room for a banner.
void Proj_tavriPlayUI::PlaceSign() {
    if (Ref<SkillUI> skills = GameModule::UI().GetUI<SkillUI>(); skills && skills->sceneObject)
        Get("low")->transform.Rect().SetAnchoredPosition({0, skills->Height()});
}

Ref<SceneObject> Proj_tavriPlayUI::GetCanvasObj() {
    auto free = std::ranges::find_if(canvasObjects, [](const auto& panel) { return !panel->ActiveSelf(); });
    Ref<SceneObject> panel = free != canvasObjects.end()
                                 ? *free
                                 : canvasObjects.emplace_back(Instantiate(Get("canvasItem"), Get("towerInfoRoot")));
    panel->SetActive(true);
    return panel;
}

// ---- A duel of the arena: no pause, and no second try

void Proj_tavriPlayUI::ShowDuel() {
    PVPController& duel = PVPController::I();
    duel.IsGiveUp = false;
    for (const char* other : {"TopRoot", "btn_again", "PauseBtn"}) Get(other)->SetActive(false);
    Get("pvpRoot")->SetActive(true);
    auto show = [this](const ArenaPlayerData& player, const char* name, const char* icon) {
        Get<Text>(name)->SetText(player.nm);
        UserInfoControl::I().ShowPortrait(Get<Image>(icon), player.p);
    };
    show(*duel.Player, "txt_myName", "myicon");
    show(*duel.AiPlayer, "txt_enemyName", "enemyicon");
    Listen(Constant::Event::CampChange, {this, &Proj_tavriPlayUI::OnCampChange});
    OnCampChange({});
    AddClick(Get<Button>("btn_surrender"), this, &Proj_tavriPlayUI::OnSurrenderClick);
}

void Proj_tavriPlayUI::OnCampChange(const Values&) {
    auto show = [this](const char* text, int campId) {
        const CampInfo* camp = LevelControl::I().GetCampInfoByCampId(campId);
        Get<Text>(text)->SetText(std::to_string(camp ? camp->SumScore : 0));
    };
    show("txt_myScore", 1);
    show("txt_enemyScore", 2);
}

// The battle continues behind the question. While the opponent is still loading, there is no battle to give up.
void Proj_tavriPlayUI::OnSurrenderClick() {
    if (LevelControl::I().CurPlayState != PlayStateEnum::Running) return;
    Extension::PlayClick();
    auto& lang = GameModule::Lang();
    Action stay(this, [] { LevelControl::I().SetPlaySate(PlayStateEnum::Running, false); });
    Action giveUp(this, [] {
        PVPController::I().IsGiveUp = true;
        LevelControl::I().SetPlaySate(PlayStateEnum::Defeat, false);
    });
    GameModule::UI()
        .Show<TipUI>()
        ->SetText(lang.Get("Login.Tip"), lang.Get("Arena.18"))
        .SetContentColor(Color(40 / 255.f, 95 / 255.f, 140 / 255.f), 40, 1.5f, false, false)
        .SetButton(stay, giveUp, lang.Get("Login.Sure"), lang.Get("Login.Cancel"));
}

// ---- Diamonds for the player in battle

// Ignored while a lesson is loading, while a boss is rising, or if the screen is already open.
void Proj_tavriPlayUI::OnDiamondInfoClick() {
    if (LevelControl::I().CurPlayState != PlayStateEnum::Running) return;
    if (!PVPController::I().ActiveUpdate) LevelControl::I().SetPlaySate(PlayStateEnum::Pause, false);
    LiftDiamonds(SortingLayer::UIPopup, 1);
    const Action lower(this, [this] { LiftDiamonds(SortingLayer::UIWindow, 0); });
    GameModule::UI().Open("Proj_vekt.UI.MainMenu", DiamondPacks, {lower})->SetVisible(true);
}

void Proj_tavriPlayUI::LiftDiamonds(SortingLayer layer, int order) {
    if (!sceneObject) return;
    Ref<Canvas> canvas = Get<Canvas>("imgDiamondInfo");
    canvas->sortingLayer = layer;
    canvas->sortingOrder = order;
    for (const Ref<Drawable>& glint : Get("imgDiamondIcon")->GetAllInTree<Drawable>(Inactive::Include))
        glint->sortingLayer = layer;
}

// ---- Buttons

void Proj_tavriPlayUI::OnPauseClick() {
    Extension::PlayClick();
    GameModule::UI().Show<Proj_tavriPauseUI>();
}

void Proj_tavriPlayUI::OnAgainClick() {
    GameModule::UI().CloseForName(DiamondPacks);
    LevelControl::I().SetPlaySate(PlayStateEnum::Again, false);
    Extension::PlayClick();
}

void Proj_tavriPlayUI::OnGoldfingerClick() { LevelControl::I().SetPlaySate(PlayStateEnum::Victory, false); }
void Proj_tavriPlayUI::OnFastDefeatClick() { LevelControl::I().SetPlaySate(PlayStateEnum::Defeat, false); }

}
