#include "game/battle/upgrades/UpgradeControl.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/GameModule.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/upgrades/UpgradeTipUI.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

// The rows of a line are 100 times its number plus the level.
enum LineRows { NormalRows = 100, AttackRows = 200, DefenseRows = 300 };

// A level that the table has lost counts as the highest one that it still has.
const UpgradeConfig* RowOf(LineRows line, int level) {
    const auto& rows = ConfigMgr::Instance().dicUpgrade;
    for (; level > 0; --level)
        if (const UpgradeConfig* row = rows.Find(line + level)) return row;
    return nullptr;
}

}

// ---- The switch

void UpgradeControl::OnInit() {
    bool bought = !AppInfoManager::Instance()->IsInstallVersion() && GetIsHaveUpgrade();
    ActiveUpdate = bought && ConfigMgr::Instance().funcSettingConfig.HaveUpgradeFunction == 1;
    showUpgradeTip = bought && !ActiveUpdate;
    RefreshReplayFactor(GameModule::LocalData()->ReplayNum());
    RefreshLevelFactor();
}

bool UpgradeControl::GetIsHaveUpgrade() const {
    LocalDataManager& data = *GameModule::LocalData();
    return std::max({data.level_normal(), data.level_attack(), data.level_defense()}) > 1;
}

void UpgradeControl::CheckUpgradeTip() const {
    if (showUpgradeTip) GameModule::UI().Show<UI::MainMenu::UpgradeTipUI>();
}

int UpgradeControl::MaxUpgradeLevel() const { return static_cast<int>(ConfigMgr::Instance().dicUpgrade.Count()) / 3; }

// ---- Values of the battle

void UpgradeControl::SetUpgradeData() {
    LocalDataManager& data = *GameModule::LocalData();
    auto read = [](LineRows line, int level) {
        const UpgradeConfig* row = RowOf(line, level);
        return row ? Line{static_cast<float>(row->spawnRate), static_cast<float>(row->riseRate), row->SpawnX2,
                          row->SpawnX3}
                   : Line();
    };
    normal_ = read(NormalRows, data.level_normal());
    attack_ = read(AttackRows, data.level_attack());
    defense_ = read(DefenseRows, data.level_defense());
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

// Who has won without any skill meets stronger opponents.
void UpgradeControl::RefreshDefeatFactor() {
    bool wonAlone = GameModule::LocalData()->DefeatState() == 2 && !SkillControl::I().haveUseSkill;
    defeatFactor_ = wonAlone ? 1.2f : 1;
    SkillControl::I().haveUseSkill = false;
}

void UpgradeControl::RefreshReplayFactor(int replayNum) {
    replayFactor_ = ConfigMgr::Instance().GetAIReplayFactor(replayNum);
}
void UpgradeControl::RefreshLevelFactor() {
    if (Ref<LocalDataManager> data = GameModule::LocalData())
        levelFactor_ = ConfigMgr::Instance().GetAILevelFactor(data->LevelID());
}
void UpgradeControl::ResetReplayNum() { RefreshReplayFactor(GameModule::LocalData()->ReplayNum() = 0); }
void UpgradeControl::AddReplayNum() { RefreshReplayFactor(++GameModule::LocalData()->ReplayNum()); }

}
