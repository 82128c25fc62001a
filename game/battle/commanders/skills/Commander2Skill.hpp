#pragma once
#include "game/battle/commanders/CommanderBase.hpp"

namespace Proj_vekt {

// The captain: his trumpet hurries his towers, his anchor slows those of others, and he has reserves.
class Commander2Skill : public CommanderBase {
public:
    float GetSpawnRate(int camp, float value) const override;

private:
    void CreateSkills() override;
};

class SpeedUpSkill : public SkillBase {
public:
    SpeedUpSkill() : SkillBase(SkillType::SpeedUp) {}
    void Execute() override;
};

class SpeedDownSkill : public SkillBase {
public:
    SpeedDownSkill() : SkillBase(SkillType::SpeedDown) {}
    void Execute() override;
};

// Troops for one own tower.
class RevertSkill : public AimedSkill {
public:
    RevertSkill() : AimedSkill(SkillType::Revert) {}
    void Execute() override;
};

}
