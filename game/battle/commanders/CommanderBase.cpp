#include "game/battle/commanders/CommanderBase.hpp"
#include "framework/core/CLog.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/skills/Commander1Skill.hpp"
#include "game/battle/commanders/skills/Commander2Skill.hpp"
#include "game/battle/commanders/skills/Commander3Skill.hpp"
#include "game/battle/commanders/skills/Commander4Skill.hpp"
#include "game/battle/commanders/skills/Commander5Skill.hpp"
#include "game/battle/commanders/skills/Commander6Skill.hpp"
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
    if (!IsSkillInUse(position) && GetSkill(position)) GetSkill(position)->Execute();
}

void CommanderBase::ExecuteSkillByType(SkillType type) {
    if (!IsSkillInUse(type) && GetSkill(type)) GetSkill(type)->Execute();
}

void CommanderBase::Updata(float dt) {
    for (const Own<SkillBase>& skill : skills) skill->Updata(dt);
}

void CommanderBase::Reset() {
    for (const Own<SkillBase>& skill : skills) skill->Reset();
}

bool CommanderBase::IsSkillEffective(SkillType type) const {
    const Ref<SkillBase> skill = GetSkill(type);
    return skill && skill->Effective();
}

namespace {

int SavedLevel(int commanderId, int skill) {
    const Ref<LocalDataManager> save = GameModule::LocalData();
    const CommanderData* commander = save ? save->GetCommanderData(commanderId) : nullptr;
    const bool known = commander && skill < static_cast<int>(commander->skillsData.size());
    return known ? commander->skillsData[skill].skillLevel : 1;
}

// The row of the highest level that the table has, up to the player's.
const SkillConfig* FindSkillRow(SkillType type, int level) {
    constexpr int Levels = 100; // row numbers per skill
    const SkillConfig* row = nullptr;
    for (level = std::clamp(level, 1, Levels - 1); !row && level > 0; --level)
        row = GameModule::Config().dicSkill.Find(static_cast<int>(type) * Levels + level);
    return row;
}

}

Own<CommanderBase> CommanderBase::Create(int commanderId) {
    switch (commanderId) {
    case 2: return Make<Commander2Skill>();
    case 3: return Make<Commander3Skill>();
    case 4: return Make<Commander4Skill>();
    case 5: return Make<Commander5Skill>();
    case 6: return Make<Commander6Skill>();
    default: return Make<Commander1Skill>();
    }
}

void CommanderBase::Init(int commanderId, int campId) {
    Reset();
    this->commanderId = commanderId;
    this->campId = campId;
    CreateSkills();
    const CommanderConfig* commander = GameModule::Config().dicCommander.Find(commanderId);
    for (int i = 0; i < static_cast<int>(skills.size()); ++i) {
        // The home screen sells the skills in the table, so they must match.
        if (commander && commander->skills.at(i) != static_cast<int>(skills[i]->type))
            CLog::Error(Format("Commander {0} has the skill {1} at place {2}, but {3} in CommanderConfig", commanderId,
                               static_cast<int>(skills[i]->type), i + 1, commander->skills[i]));
        const AllSkillConfig* kind = GameModule::Config().dicAllSkill.Find(static_cast<int>(skills[i]->type));
        const SkillConfig* row = FindSkillRow(skills[i]->type, SavedLevel(commanderId, i));
        if (!kind || !row)
            throw Error(Format("AllSkillConfig or SkillConfig has no row for the skill {0}",
                               static_cast<int>(skills[i]->type)));
        skills[i]->Init(
            i, campId, static_cast<float>(row->duration), kind->targetType,
            {static_cast<float>(row->data1), static_cast<float>(row->data2), static_cast<float>(row->data3)});
    }
}

}
