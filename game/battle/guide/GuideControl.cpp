#include "game/battle/guide/GuideControl.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/LevelRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/field/towers/TowerCanvas.hpp"
#include "game/battle/guide/GuideUI.hpp"
#include "game/battle/level/LevelControl.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

GuideControl::HandTarget TargetOf(Tower& tower) { return {tower.canvas() ? tower.canvas()->Display() : nullptr, 1}; }

void Show(Tower& tower, bool on) {
    if (tower.gameObj()) tower.gameObj()->SetActive(on);
    if (tower.canvas() && tower.canvas()->Display()) tower.canvas()->Display()->SetActive(on);
}

}

// ---- The stages

void GuideControl::EnterNextStage() {
    const ConfigMgr& config = GameModule::Config();
    if (curGuideStage == GuideStage::None) {
        int level = LevelControl::I().CurLevel();
        if (config.IsGuideLv(level)) curGuideStage = static_cast<GuideStage>(config.GetGuideId(level));
    } else {
        const GuideConfig* last = config.GetGuideConfig(static_cast<int>(curGuideStage));
        curGuideStage =
            last && last->nextGuildStage != -1 ? static_cast<GuideStage>(last->nextGuildStage) : GuideStage::Over;
    }
    const bool goesOn = curGuideStage != GuideStage::None && curGuideStage != GuideStage::Over;
    curConfig = goesOn ? config.GetGuideConfig(static_cast<int>(curGuideStage)) : nullptr;
    if (!curConfig) return GameModule::UI().Close<UI::MainMenu::GuideUI>();
    Ref<UI::MainMenu::GuideUI> screen = GameModule::UI().Show<UI::MainMenu::GuideUI>();
    // A new screen shows the stage by itself.
    if (screen->IsInstance()) screen->ShowUI();
}

void GuideControl::ClearState() {
    StopRoutine(drawingAgain_);
    ShowAllTowers();
    curConfig = nullptr;
    curGuideStage = GuideStage::None;
    tower_end = nullptr;
    endGuideList.clear();
}

void GuideControl::GuildeCanDraw() {
    if (!drawingAgain_) drawingAgain_ = UpdateManager::Instance()->StartRoutine(DrawAgain());
}

Routine GuideControl::DrawAgain() {
    co_await Seconds(1);
    co_await Until([] { return LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running; });
    WayLineControl::I().CanDraw = true;
    EnterNextStage();
}

void GuideControl::OnLineCutEvent() {
    if (curGuideStage != GuideStage::LineCut) return;
    WayLineControl::I().CanDraw = false;
    MsgDispatcher::SendMessage(GlobalEventType::SetGuideActive, {false});
    ShowAllTowers();
    GuildeCanDraw();
}

void GuideControl::OnStarMaxScore() {
    if (!tower_end || !tower_end->IsMaxScore()) return;
    ShowAllTowers();
    GuildeCanDraw();
    MsgDispatcher::SendMessage(GlobalEventType::RemoveLoop);
}

void GuideControl::SetTowerUpgradeStage() {
    if (curGuideStage != GuideStage::TowerUpgrade) return;
    for (const Own<Tower>& tower : LevelControl::I().list_tower)
        if (tower->IsActive()) tower->IsAutoAddScore = false;
}

// ---- Where the hand points

void GuideControl::AddNeighbours(const Tower& tower) {
    for (const Ref<WayLine>& line : WayLineControl::I().GetStarAllLine(tower.IndexID()))
        if (Tower* other = line->GetOtherTower(tower)) endGuideList.push_back(other);
}

void GuideControl::ShowTowers(std::initializer_list<const Tower*> shown) {
    for (const Ref<Tower>& tower : endGuideList)
        if (tower) Show(*tower, std::ranges::count(shown, tower.Get()) != 0);
}

void GuideControl::ShowAllTowers() {
    for (const Ref<Tower>& tower : endGuideList)
        if (tower && tower->IsActive()) Show(*tower, true);
}

GuideControl::HandPath GuideControl::GetStartAndEndInConnect() {
    Tower& first = *LevelControl::I().GetPlayerTower().at(0);
    AddNeighbours(first);
    float furthest = -100;
    for (const Ref<Tower>& tower : endGuideList) {
        if (tower->V3_pos().z <= furthest) continue;
        furthest = tower->V3_pos().z;
        tower_end = tower;
    }
    ShowTowers({tower_end.Get()});
    return {TargetOf(first), TargetOf(*tower_end)};
}

GuideControl::HandPath GuideControl::GetStartAndEndInUpgrade() {
    LevelControl::Towers own = LevelControl::I().GetPlayerTower();
    Tower* strongest = own.at(0);
    for (Tower* tower : own)
        if (tower->Score() >= strongest->Score()) strongest = tower;
    AddNeighbours(*strongest);
    tower_end = endGuideList.at(0);
    AddNeighbours(*tower_end);
    ShowTowers({tower_end.Get(), strongest});
    return {TargetOf(*strongest), TargetOf(*tower_end)};
}

std::optional<GuideControl::HandTarget> GuideControl::GetEndPosInSkill() const {
    const int commander = SkillControl::I().curCommanderId, player = LevelControl::I().PlayerCampID;
    if (commander > 3) return {};
    for (const Own<Tower>& tower : LevelControl::I().list_tower) {
        if (!tower->IsActive()) continue;
        if ((tower->CampID() == player) == (commander != 1)) return TargetOf(*tower);
    }
    return {};
}

}
