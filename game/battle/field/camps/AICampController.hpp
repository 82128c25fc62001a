#pragma once
#include "framework/core/IControl.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/battle/field/bosses/BossActionEntity.hpp"

namespace Proj_vekt {

class Tower;

// A camp played by the computer, according to a row of AIConfig.
class AICamp {
public:
    void Init(int campId, int aiId);
    void Updata(float dt);
    void Clear() { IsActive = false; }

    bool IsActive = false;
    int AI_id = 0, campId = 0;

private:
    float delayTime_ = 0, actionTimer_ = 0;
};

// Plays the computer's camps and times the boss's skills in ordinary levels. The arena has an opponent of its own.
class AICampController : public ControlBase<AICampController> {
public:
    // When play starts: reads from the level file who is there.
    void InitInfo();
    void Clear();
    // Plays one turn of a camp.
    void AIGoToAction(int campId, int aiId);
    AIActionEnum GetStarAIAction(const Tower& tower, int aiId, AITypeEnum type) const;
    // The boss chooses one of its skills, or none.
    void BossUseSkill(int campId, int actionId);

    void OnGamePlayState(Constant::PlayStateEnum state);
    // A step of the battle.
    void Step(float dt);

    void OnDispose() override { Clear(); }

private:
    std::vector<AICamp> camps_;
    BossActionEntity bossAction_;
};

}
