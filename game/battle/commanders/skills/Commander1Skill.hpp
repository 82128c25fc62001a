#pragma once
#include "game/battle/commanders/CommanderBase.hpp"

namespace Proj_vekt {

// The wizard: thorns, fire and lightning.
class Commander1Skill : public CommanderBase {
    void CreateSkills() override;
};

// Thorns hold the towers of the other camps, and all their soldiers on the way disappear.
class TreeSkill : public SkillBase {
public:
    TreeSkill() : SkillBase(SkillType::Tree) {}
    void Execute() override;
    void SkillEnd() override;
};

// Fireballs fall on random towers. The camp's own towers gain troops from them, the others lose some.
class FireSkill : public SkillBase {
public:
    FireSkill() : SkillBase(SkillType::Fire) {}
    void Execute() override;

private:
    Routine Tool2Skill();
    void ThrowBall();
    void Hit(Tower& tower);
};

// Lightning strikes one tower.
class LightSkill : public AimedSkill {
public:
    LightSkill() : AimedSkill(SkillType::Light) {}
    void Execute() override;
    void Reset() override;

private:
    Routine Strike(Ref<Tower> target);
    int cloud_ = 0;
};

}
