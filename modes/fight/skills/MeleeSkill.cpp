#include "modes/fight/skills/MeleeSkill.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/shared/GameDefine.hpp"

namespace Proj_morlu::Fight {

void MeleeSkill::SetSkillData(Ref<CharacterBase> belong, Ref<CharacterBase> target) {
    SkillBase::SetSkillData(belong, target);
    target->UnderAttack(*this);
    PlaySound();
    if (CampType == Fight::CampType::Player) GameDefine::Vibration();
    Dispose();
}

}
