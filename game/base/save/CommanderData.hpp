#pragma once
#include <boost/describe/class.hpp>
#include <vector>

namespace Proj_vekt {

// What the player has of a commander. The names are those in saved games.
struct CommanderSkillData {
    int skillId = 0; // a row of AllSkillConfig
    int skillLevel = 0;

    int UnlockLevel() const;
    // The player has come far enough.
    bool Unlock() const;
    bool Max() const { return skillLevel >= TopLevel; }
    // Gold for the next level.
    int NextCost() const;

    static constexpr int TopLevel = 10;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillData, (), (skillId, skillLevel))

struct CommanderData {
    int Id = 0; // a row of CommanderConfig
    bool isUnlock = false;
    bool isNew = false; // and not looked at yet
    int curLevel = 0;
    std::vector<CommanderSkillData> skillsData; // in the order of the commander's skills

    bool Max() const;
    // No gold opens the commander yet: the player has not come far enough.
    bool NeedsLevel() const;
    // Gold for the cheapest skill, or for the commander while it is locked.
    int NextCost() const;
};
BOOST_DESCRIBE_STRUCT(CommanderData, (), (Id, isUnlock, isNew, curLevel, skillsData))

}
