#pragma once
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct AgentSkillUseConfig;

// Makes the arena's opponent use one skill now and then. After a delay it tries at fixed intervals, each time with a
// certain chance, until the skill has been used often enough.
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
    float delay = 0, rate = 0, spacing = 0, tryTimer = 0; // seconds; rate: the chance of each try, in percent
    int useCount = 0, total = 0;
};

}
