#pragma once
#include "game/commanders/SkillType.hpp"
#include <boost/describe/class.hpp>
#include <vector>

namespace Proj_vekt {

// What the player has of a commander and his skills. The names are those in saved games.
struct CommanderSkillData {
    int skillId = 0; // a SkillType
    int skillLevel = 1;

    // The level of the game from which the skill can be used; 0 without a row.
    int UnlockLevel() const;
    bool Unlock() const;
    bool Max() const { return skillLevel > 9; }
    // The gold for the next level.
    int NextCost() const;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillData, (), (skillId, skillLevel))

struct CommanderData {
    int Id = 0;
    bool isUnlock = false;
    bool isNew = false;                         // and not looked at yet
    int curLevel = 1;                           // grows with each skill level that is bought
    std::vector<CommanderSkillData> skillsData; // in the order of CommanderConfig.skills

    bool Max() const;
    // The gold that unlocks him, then that of his cheapest skill.
    int NextCost() const;
};
BOOST_DESCRIBE_STRUCT(CommanderData, (), (Id, isUnlock, isNew, curLevel, skillsData))

}
