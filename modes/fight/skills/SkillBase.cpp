#include "modes/fight/skills/SkillBase.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/shared/AudioDefine.hpp"

namespace Proj_morlu::Fight {

int SkillBase::Hurt() const {
    return Belong ? static_cast<int>(skillConfig.attackPercent * 0.0001 * Belong->Attack) : 0;
}

void SkillBase::Init(int skillId, Fight::CampType camp) {
    CampType = camp;
    skillConfig = *ConfigMgr::Instance().dicSkill.Find(skillId);
}

void SkillBase::SetSkillData(Ref<CharacterBase> belong, Ref<CharacterBase> target) {
    Belong = belong;
    Target = target;
}

void SkillBase::Dispose() {
    ActiveUpdate = false;
    Belong = Target = nullptr;
}

// Only the player's creatures are heard.
void SkillBase::PlaySound() const {
    if (CampType == Fight::CampType::Player) AudioDefine::PlayAudio(skillConfig.playAID);
}

}
