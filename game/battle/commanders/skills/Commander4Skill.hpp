#pragma once
#include "game/battle/commanders/CommanderBase.hpp"

namespace Proj_vekt {

// The archer: a rain of arrows, winged boots, and a mark on one tower.
class Commander4Skill : public CommanderBase {
public:
    float GetSpawnRate(int camp, float value) const override;
    float GetSoldierSpeed(int camp, float value) const override;

private:
    void CreateSkills() override;
};

// All other towers lose troops each second, and some of the arrows hit a soldier.
class ArrowRainSkill : public SkillBase {
public:
    ArrowRainSkill() : SkillBase(SkillType::ArrowRain) {}
    void Execute() override;
    void SkillEnd() override;

private:
    Routine Tool1Skill();        // what is seen
    Routine Tool1Skill_attack(); // what the towers lose
    void DropArrow();
    Routine Land(Ref<SceneObject> arrow);
    Ref<RunningRoutine> arrows_, attack_;
};

// The camp's soldiers are faster, and its towers send them faster.
class RushSkill : public SkillBase {
public:
    RushSkill() : SkillBase(SkillType::Rush) {}
    void Execute() override;
};

// The marked tower loses troops each second.
class AimSkill : public AimedSkill, public IDragBegin {
public:
    AimSkill() : AimedSkill(SkillType::Aim) {}
    void Execute() override;
    void SkillEnd() override;
    void OnDragBeginHandle() override;

private:
    Routine Mark(Ref<Tower> target);
};

}
