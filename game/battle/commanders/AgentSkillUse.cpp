#include "game/battle/commanders/AgentSkillUse.hpp"
#include "engine/base/Random.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"

namespace Proj_vekt {

void AgentSkillUse::Init(int index, int campId, const AgentSkillUseConfig& row) {
    const std::array<std::pair<int, double>, 3> tries{{{row.rate_skill1, row.space_skill1},
                                                       {row.rate_skill2, row.space_skill2},
                                                       {row.rate_skill3, row.space_skill3}}};
    const auto& [percent, seconds] = tries[std::clamp(index, 1, 3) - 1];
    *this = {};
    isActive = true;
    this->index = index;
    this->campId = campId;
    total = row.total;
    delay = static_cast<float>(row.DelayTime);
    rate = static_cast<float>(percent);
    spacing = static_cast<float>(seconds);
}

void AgentSkillUse::Updata(float dt) {
    if (!isActive) return;
    if (delay > 0) {
        delay -= dt;
        return;
    }
    tryTimer -= dt;
    if (tryTimer >= 0 || useCount > total) return;
    tryTimer += spacing;
    if (TheRandom().Range(0, 100) >= static_cast<int>(rate)) return;
    // This counts even if the skill is still running.
    ++useCount;
    const SkillControl& control = SkillControl::I();
    const bool isPlayer = campId == Constant::Global::PlayCampID; // in training
    if (Ref<CommanderBase> own = isPlayer ? Ref<CommanderBase>(control.commanderSkill) : control.opponent)
        own->Execute(index);
}

}
