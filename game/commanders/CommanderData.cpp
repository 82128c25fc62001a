#include "game/commanders/CommanderData.hpp"
#include "game/shell/config/ConfigMgr.hpp"
#include "game/shell/config/rows/CommanderRows.hpp"
#include <algorithm>

namespace Proj_vekt {

int CommanderSkillData::UnlockLevel() const {
    const AllSkillConfig* row = ConfigMgr::Instance().dicAllSkill.Find(skillId);
    return row ? row->unLockLevel : 0;
}

int CommanderSkillData::NextCost() const {
    const CommanderUpgradeConfig* row = ConfigMgr::Instance().dicCommanderUpgrade.Find(std::min(skillLevel + 1, 10));
    return row ? row->upgradeCost : 0;
}

bool CommanderData::Max() const {
    const CommanderConfig* row = ConfigMgr::Instance().dicCommander.Find(Id);
    return row && curLevel >= row->maxLevel;
}

int CommanderData::NextCost() const {
    if (!isUnlock) {
        const CommanderConfig* row = ConfigMgr::Instance().dicCommander.Find(Id);
        return row ? row->unlockPrice : 0;
    }
    const auto cheapest = std::ranges::min_element(skillsData, {}, &CommanderSkillData::NextCost);
    return cheapest == skillsData.end() ? 0 : cheapest->NextCost();
}

}
