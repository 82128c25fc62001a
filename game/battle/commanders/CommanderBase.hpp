#pragma once
#include "game/battle/commanders/SkillBase.hpp"

namespace Proj_vekt {

// A commander in battle: his three skills, and how they change what towers and soldiers do while they run. The battle asks
// SkillControl, which knows the commanders of both sides.
class CommanderBase : public Counted {
public:
    // For ids 1 to 6; any other gives the first commander.
    static Own<CommanderBase> Create(int commanderId);

    // Makes fresh skills, at the levels that the player has bought.
    void Init(int commanderId, int campId);

    int commanderId = 0;
    int campId = 0;

    // By position, 1 to 3, or by kind; none if the commander lacks it.
    Ref<SkillBase> GetSkill(int position) const;
    Ref<SkillBase> GetSkill(SkillType type) const;
    bool IsSkillInUse(int position) const;
    bool IsSkillInUse(SkillType type) const;
    // Not while the skill runs.
    void Execute(int position);
    void ExecuteSkillByType(SkillType type);

    virtual void Updata(float dt);
    // Ends all skills at once.
    virtual void Reset();
    virtual bool IsSkillEffective(SkillType type) const;

    // A value of that camp's towers or soldiers, as changed by the running skills.
    virtual float GetSpawnRate(int camp, float value) const { return value; }
    virtual float GetSoldierSpeed(int camp, float value) const { return value; }
    // The soldier's own value, and what other skills have made of it so far.
    virtual int GetSoldierAttack(int camp, int baseValue, int value) const { return value; }
    virtual int GetSoldierReinforceValue(int camp, int baseValue, int value) const { return value; }
    virtual int GetSoldierOccupyValue(int camp, int baseValue, int value) const { return value; }

protected:
    virtual void CreateSkills() = 0;
    std::vector<Own<SkillBase>> skills;
};

}
