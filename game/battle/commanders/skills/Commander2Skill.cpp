#include "game/battle/commanders/skills/Commander2Skill.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/scene/EffectID.hpp"

namespace Proj_vekt {

void Commander2Skill::CreateSkills() { skills = {Make<SpeedUpSkill>(), Make<SpeedDownSkill>(), Make<RevertSkill>()}; }

float Commander2Skill::GetSpawnRate(int camp, float value) const {
    const Ref<SkillBase> skill = GetSkill(camp == campId ? SkillType::SpeedUp : SkillType::SpeedDown);
    return skill->inSkill ? value * skill->args[0] : value;
}

void SpeedUpSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseIceOrUp);
    PlaySound(AudioDefine::skill_comonder2_1_1);
}

void SpeedDownSkill::Execute() {
    SkillBase::Execute();
    PlaySound(AudioDefine::skill_comonder2_2_1);
    TellGuide(Constant::Event::UseFireOrDown);
}

void RevertSkill::Execute() {
    SkillBase::Execute();
    TellGuide(Constant::Event::UseLightOrRevert);
    const Ref<Tower> target = TakeTarget();
    if (!target) return;
    ShowEffect(EffectID::Skill6, target->V3_pos());
    target->ChangeScore(skillCamp, Whole(0), true);
    PlaySound(AudioDefine::skill_revert);
}

}
