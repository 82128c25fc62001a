#pragma once
#include <boost/describe/class.hpp>
#include <vector>

namespace Proj_vekt {

// The player's progress with a commander. The field names are used in saved games.
struct CommanderSkillData {
    int skillId = 0; // a row of AllSkillConfig
    int skillLevel = 0;

    int UnlockLevel() const;
    // Whether the player's level is high enough.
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
    bool isNew = false; // not viewed yet
    int curLevel = 0;
    std::vector<CommanderSkillData> skillsData; // in the order of the commander's skills

    bool Max() const;
    // The player's level is still too low to unlock the commander, even with enough gold.
    bool NeedsLevel() const;
    // Gold for the cheapest skill that can be used already, or for the commander if still locked.
    int NextCost() const;
    // Whether the player can pay that now. The red dots show it.
    bool CanGrow() const;
};
BOOST_DESCRIBE_STRUCT(CommanderData, (), (Id, isUnlock, isNew, curLevel, skillsData))

}
