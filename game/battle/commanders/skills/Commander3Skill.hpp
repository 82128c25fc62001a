#pragma once
#include "game/battle/commanders/CommanderBase.hpp"

namespace Proj_vekt {

// The vampire: his bats besiege towers, his pact protects soldiers, and he drinks the strength of others.
class Commander3Skill : public CommanderBase {
    void CreateSkills() override;
};

// No line can start at a tower that bats besiege.
class DemonInvasionSkill : public SkillBase {
public:
    DemonInvasionSkill() : SkillBase(SkillType::DemonInvasion) {}
    void Execute() override;
    void SkillEnd() override;

private:
    void Besiege(Tower& tower, Ref<SceneObject> bat);
};

// The camp's soldiers lose no strength in fights.
class BloodPactSkill : public SkillBase {
public:
    BloodPactSkill() : SkillBase(SkillType::BloodPact) {}
    void Execute() override;
    void Reset() override;
    void SkillEnd() override;

private:
    void SetUndead(bool on);
};

// All other towers lose troops, which fly to one of the camp's own.
class BloodThirstSkill : public AimedSkill {
public:
    BloodThirstSkill() : AimedSkill(SkillType::BloodThirst) {}
    void Execute() override;
};

}
