#pragma once
#include "game/battle/commanders/CommanderBase.hpp"

namespace Proj_vekt {

// The captain: a trumpet speeds up his towers, an anchor slows down the others, and he has reserves.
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

// Adds troops to one of the camp's own towers, all at once.
class RevertSkill : public AimedSkill {
public:
    RevertSkill() : AimedSkill(SkillType::Revert) {}
    void Execute() override;
};

}
