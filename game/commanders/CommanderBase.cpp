#include "game/commanders/CommanderBase.hpp"
#include <algorithm>

namespace Proj_vekt {

Ref<SkillBase> CommanderBase::GetSkill(int position) const {
    const auto index = static_cast<std::size_t>(position) - 1;
    return index < skills.size() ? skills[index] : nullptr;
}

Ref<SkillBase> CommanderBase::GetSkill(SkillType type) const {
    const auto found = std::ranges::find(skills, type, [](const Own<SkillBase>& skill) { return skill->type; });
    return found == skills.end() ? nullptr : *found;
}

bool CommanderBase::IsSkillInUse(int position) const {
    const Ref<SkillBase> skill = GetSkill(position);
    return skill && skill->inSkill;
}

bool CommanderBase::IsSkillInUse(SkillType type) const {
    const Ref<SkillBase> skill = GetSkill(type);
    return skill && skill->inSkill;
}

void CommanderBase::Execute(int position) {
    if (Ref<SkillBase> skill = GetSkill(position)) skill->Execute();
}

void CommanderBase::ExecuteSkillByType(SkillType type) {
    if (Ref<SkillBase> skill = GetSkill(type)) skill->Execute();
}

void CommanderBase::Updata(float dt, float unscaledDt) {
    for (const Own<SkillBase>& skill : skills) skill->Updata(dt, unscaledDt);
}

void CommanderBase::Reset() {
    for (const Own<SkillBase>& skill : skills) skill->Reset();
}

bool CommanderBase::IsSkillEffective(SkillType type) const {
    const Ref<SkillBase> skill = GetSkill(type);
    return skill && skill->Effective();
}

void CommanderBase::Init(int commanderId, int campId) {}

}
