#include "game/base/save/CommanderData.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include <algorithm>

namespace Proj_vekt {

int CommanderSkillData::UnlockLevel() const {
    const AllSkillConfig* row = GameModule::Config().dicAllSkill.Find(skillId);
    return row ? row->unLockLevel : 0;
}

bool CommanderSkillData::Unlock() const { return GameModule::LocalData()->LevelID() >= UnlockLevel(); }

int CommanderSkillData::NextCost() const {
    return GameModule::Config().dicCommanderUpgrade.Get(std::min(skillLevel + 1, TopLevel)).upgradeCost;
}

bool CommanderData::Max() const { return curLevel >= GameModule::Config().dicCommander.Get(Id).maxLevel; }

bool CommanderData::NeedsLevel() const {
    return !isUnlock && GameModule::LocalData()->LevelID() < GameModule::Config().dicCommander.Get(Id).unlockLevel;
}

int CommanderData::NextCost() const {
    if (!isUnlock || skillsData.empty()) return GameModule::Config().dicCommander.Get(Id).unlockPrice;
    const auto order = [](const CommanderSkillData& skill) { return std::pair(!skill.Unlock(), skill.NextCost()); };
    return std::ranges::min_element(skillsData, {}, order)->NextCost();
}

bool CommanderData::CanGrow() const {
    return !Max() && !NeedsLevel() && GameModule::LocalData()->goldNum() >= NextCost();
}

}
