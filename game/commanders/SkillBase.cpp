#include "game/commanders/SkillBase.hpp"
#include "game/commanders/SkillControl.hpp"

namespace Proj_vekt {

void SkillBase::Init(int no, int camp, float cdTime, int targetType, std::array<float, 3> args) {
    this->no = no;
    skillCamp = camp;
    this->cdTime = cdTime;
    this->targetType = targetType;
    this->args = args;
}

void SkillBase::Execute() {
    if (inSkill) return;
    timer = 0;
    inSkill = true;
}

void SkillBase::Reset() {
    inSkill = false;
    timer = 0;
}

void SkillBase::Updata(float dt, float unscaledDt) {
    SkillInUpdate1();
    if (!inSkill) return;
    timer += dt;
    const bool ofPlayer = skillCamp == Constant::Global::PlayCampID;
    if (ofPlayer) SkillControl::I().SetItemMaskProgress(no, timer / cdTime);
    SkillInUpdate2(dt);
    if (timer < cdTime) return;
    timer = 0;
    inSkill = false;
    if (ofPlayer) SkillControl::I().SetItemMaskProgress(no, 0);
    SkillEnd();
}

}
