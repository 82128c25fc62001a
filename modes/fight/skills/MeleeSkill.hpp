#pragma once
#include "modes/fight/skills/SkillBase.hpp"

namespace Proj_morlu::Fight {

// Lands immediately, however far away the target is by now.
class MeleeSkill : public SkillBase {
public:
    void SetSkillData(Ref<CharacterBase> belong, Ref<CharacterBase> target) override;
};

}
