#include "game/battle/upgrades/UpgradeControl.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/upgrades/UpgradeTipUI.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

constexpr TroopLine TroopLines[] = {TroopLine::Normal, TroopLine::Attack, TroopLine::Defense};

int& SavedLevel(TroopLine line) {
    LocalDataManager& save = *GameModule::LocalData();
    return line == TroopLine::Normal   ? save.level_normal()
           : line == TroopLine::Attack ? save.level_attack()
                                       : save.level_defense();
}
const UpgradeConfig* UpgradeRow(TroopLine line, int level) {
    return GameModule::Config().dicUpgrade.Find(static_cast<int>(line) * 100 + level);
}

}

// ---- The switch

void UpgradeControl::OnInit() {
    bool bought = !AppInfoManager::Instance()->IsInstallVersion() && GetIsHaveUpgrade();
    ActiveUpdate = bought && GameModule::Config().funcSettingConfig.HaveUpgradeFunction == 1;
    showUpgradeTip = bought && !ActiveUpdate;
    RefreshReplayFactor(GameModule::LocalData()->ReplayNum());
    RefreshLevelFactor();
}

void UpgradeControl::CheckUpgradeTip() const {
    if (showUpgradeTip) GameModule::UI().Show<UI::MainMenu::UpgradeTipUI>();
}

int UpgradeControl::SpentGold() const {
    int sum = 0;
    for (TroopLine line : TroopLines)
        for (int level = 1; level < LevelOf(line); ++level)
            if (const UpgradeConfig* row = UpgradeRow(line, level)) sum += static_cast<int>(row->price);
    return sum;
}

void UpgradeControl::Refund() {
    const int gold = SpentGold();
    for (TroopLine line : TroopLines) SavedLevel(line) = 1;
    ToolControl::I().ToolChange(ToolType::Gold, gold, false, "");
}

// ---- The player's levels

int UpgradeControl::MaxUpgradeLevel() const { return static_cast<int>(GameModule::Config().dicUpgrade.Count()) / 3; }

bool UpgradeControl::GetIsHaveUpgrade() const {
    return std::ranges::any_of(TroopLines, [this](TroopLine line) { return LevelOf(line) > 1; });
}

int UpgradeControl::LevelOf(TroopLine line) const { return SavedLevel(line); }
const UpgradeConfig* UpgradeControl::RowOf(TroopLine line) const { return UpgradeRow(line, LevelOf(line)); }

bool UpgradeControl::CanPay(TroopLine line) const {
    const UpgradeConfig* row = LevelOf(line) < MaxUpgradeLevel() ? RowOf(line) : nullptr;
    return row && GameModule::LocalData()->goldNum() >= static_cast<int>(row->price);
}

bool UpgradeControl::Upgrade(TroopLine line) {
    const UpgradeConfig* row = RowOf(line);
    if (!row || !ToolControl::I().ToolChange(ToolType::Gold, -static_cast<int>(row->price), true, "")) return false;
    const int level = ++SavedLevel(line);
    GameModule::ADHelper().ReportUpgrade(line == TroopLine::Normal   ? "normal"
                                         : line == TroopLine::Attack ? "attack"
                                                                     : "defense",
                                         level);
    GameStatisticsExpansion::SetEventCount(GameModule::Config().mineStatisticsEventConfig.UpTower,
                                           static_cast<int>(line), level);
    return true;
}

// ---- Values of the battle

void UpgradeControl::SetUpgradeData() {
    normal_ = ReadLine(TroopLine::Normal);
    attack_ = ReadLine(TroopLine::Attack);
    defense_ = ReadLine(TroopLine::Defense);
}

// If the table no longer has the saved level, the highest one that it still has counts.
UpgradeControl::Line UpgradeControl::ReadLine(TroopLine line) {
    for (int level = SavedLevel(line); level > 0; --level)
        if (const UpgradeConfig* row = UpgradeRow(line, level))
            return {static_cast<float>(row->spawnRate), static_cast<float>(row->riseRate), row->SpawnX2, row->SpawnX3};
    return {};
}

const UpgradeControl::Line* UpgradeControl::LineOf(SoldierType type) const {
    switch (type) {
    case SoldierType::Normal: return &normal_;
    case SoldierType::Attack: return &attack_;
    case SoldierType::Defense: return &defense_;
    default: return nullptr;
    }
}

float UpgradeControl::GetRiseRate(SoldierType type, bool enemy) const {
    const Line* line = LineOf(type);
    return line ? Factor(enemy) * line->riseRate : 1;
}

int UpgradeControl::GetSpawnNum(SoldierType type, bool enemy) const {
    const Line* line = LineOf(type);
    auto happens = [&](int percent) {
        return RandomHelper::RandomPercent(static_cast<int>(Factor(enemy) * static_cast<float>(percent)));
    };
    if (!line || !happens(line->SpawnX2)) return 1;
    return happens(line->SpawnX3) ? 3 : 2;
}

float UpgradeControl::GetSpawnRate(const Tower& tower) const {
    const Line* line = LineOf(tower.soldierType());
    return Factor(tower.CampID() != LevelControl::I().PlayerCampID) * (line ? *line : normal_).spawnRate;
}

// ---- How strong the others are

void UpgradeControl::OnGamePlayState(Constant::PlayStateEnum state) {
    using State = Constant::PlayStateEnum;
    if (state == State::Enter) {
        SetUpgradeData();
        RefreshDefeatFactor();
    }
    if (state == State::Victory) ResetReplayNum();
    if (state == State::Again) AddReplayNum();
}

// After a victory without any skills the opponents get stronger.
void UpgradeControl::RefreshDefeatFactor() {
    bool wonAlone = GameModule::LocalData()->DefeatState() == 2 && !SkillControl::I().haveUseSkill;
    defeatFactor_ = wonAlone ? 1.2f : 1;
    SkillControl::I().haveUseSkill = false;
}

void UpgradeControl::RefreshReplayFactor(int replayNum) {
    replayFactor_ = GameModule::Config().GetAIReplayFactor(replayNum);
}
void UpgradeControl::RefreshLevelFactor() {
    if (Ref<LocalDataManager> data = GameModule::LocalData())
        levelFactor_ = GameModule::Config().GetAILevelFactor(data->LevelID());
}
void UpgradeControl::ResetReplayNum() { RefreshReplayFactor(GameModule::LocalData()->ReplayNum() = 0); }
void UpgradeControl::AddReplayNum() { RefreshReplayFactor(++GameModule::LocalData()->ReplayNum()); }

}
