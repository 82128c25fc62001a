#pragma once
#include "modes/fight/skills/SkillBase.hpp"

namespace Proj_morlu::Fight {

// Lands at once, however far the target has gone meanwhile.
class MeleeSkill : public SkillBase {
public:
    void SetSkillData(Ref<CharacterBase> belong, Ref<CharacterBase> target) override;
};

}
