#pragma once
#include "game/battle/commanders/CommanderBase.hpp"
#include "game/battle/scene/DeadSoldier.hpp"

namespace Proj_vekt {

// The knight: his horn makes soldiers stronger, he calls ghosts, and he lands on a tower.
class Commander5Skill : public CommanderBase {
public:
    int GetSoldierAttack(int camp, int baseValue, int value) const override;
    int GetSoldierOccupyValue(int camp, int baseValue, int value) const override;

private:
    void CreateSkills() override;
    int Inspired(int camp, int baseValue, int value) const;
};

class InspireSkill : public SkillBase {
public:
    InspireSkill() : SkillBase(SkillType::Inspire) {}
    void Execute() override;
};

// Ghosts rise beside the towers of other camps and run into them, even after the skill has ended.
class AddSoldierSkill : public SkillBase {
public:
    AddSoldierSkill() : SkillBase(SkillType::AddSoldier) {}
    void Execute() override;
    void Reset() override;
    void SkillInUpdate1(float dt) override;

private:
    Routine Tool2Skill();
    void Summon(Tower& tower);
    std::vector<Own<DeadSoldier>> marchers_;
};

// Strengthens one of the camp's own towers or weakens another camp's, one troop at a time.
class ComeDownSkill : public AimedSkill {
public:
    ComeDownSkill() : AimedSkill(SkillType::ComeDown) {}
    void Execute() override;
};

}
