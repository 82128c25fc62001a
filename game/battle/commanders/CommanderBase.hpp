#pragma once
#include "game/battle/commanders/SkillBase.hpp"

namespace Proj_vekt {

// A commander in battle: three skills, and how they change towers and soldiers while they run. The battle asks
// SkillControl, which knows the commanders of both sides.
class CommanderBase : public Counted {
public:
    // Any id other than 1 to 6 gives the first commander.
    static Own<CommanderBase> Create(int commanderId);

    // Creates new skills, at the levels that the player has bought.
    void Init(int commanderId, int campId);

    int commanderId = 0;
    int campId = 0;

    // By position (1 to 3) or by kind; null if the commander doesn't have it.
    Ref<SkillBase> GetSkill(int position) const;
    Ref<SkillBase> GetSkill(SkillType type) const;
    bool IsSkillInUse(int position) const;
    bool IsSkillInUse(SkillType type) const;
    // Does nothing while the skill is running.
    void Execute(int position);
    void ExecuteSkillByType(SkillType type);

    virtual void Updata(float dt);
    // Ends all skills immediately.
    virtual void Reset();
    virtual bool IsSkillEffective(SkillType type) const;

    // A value of that camp's towers or soldiers, as changed by the running skills.
    virtual float GetSpawnRate(int camp, float value) const { return value; }
    virtual float GetSoldierSpeed(int camp, float value) const { return value; }
    // baseValue is the soldier's own value, value what other skills have made of it so far.
    virtual int GetSoldierAttack(int camp, int baseValue, int value) const { return value; }
    virtual int GetSoldierReinforceValue(int camp, int baseValue, int value) const { return value; }
    virtual int GetSoldierOccupyValue(int camp, int baseValue, int value) const { return value; }

protected:
    virtual void CreateSkills() = 0;
    std::vector<Own<SkillBase>> skills;
};

}
