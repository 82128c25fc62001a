#pragma once
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct AgentSkillUseConfig;

// Uses one skill of the arena's opponent now and then: after a delay it tries at a fixed spacing, each time with some luck,
// until it has tried often enough.
class AgentSkillUse {
public:
    // Skills 1 to 3 of the opponent's commander.
    void Init(int index, int campId, const AgentSkillUseConfig& row);
    void Updata(float dt);
    void Clear() { isActive = false; }
    bool IsActive() const { return isActive; }

    int index = 1, campId = 0;

private:
    bool isActive = false;
    float delay = 0, rate = 0, spacing = 0, tryTimer = 0; // seconds, and the percent of each try
    int useCount = 0, total = 0;
};

}
