#pragma once
#include "engine/animation/Animator.hpp"
#include "engine/animation/Tween.hpp"
#include "game/battle/field/towers/Tower.hpp"

namespace Proj_vekt {

// Skill M of boss N.
enum class BossSkill {
    skill1_1 = 1,
    skill1_2,
    skill2_1,
    skill2_2,
    skill3_1,
    skill3_2,
    skill4_1,
    skill4_2,
    skill5_1,
    skill5_2,
};

// The tower of a boss: its troops are the boss's strength, nobody takes it, and the level is won when they are gone. Each
// change of them is told by the message "BossHealthChange".
class Boss : public Tower {
public:
    // The values of its skills; for a missing row they stay.
    void InitSkillData(int bossSkillId);
    // One after the other: a new skill ends the show of the last one, but what rains or burns already goes on.
    void BossUseSkill(BossSkill skill);
    // It grows out of the ground, then calls back.
    void StartAni(Action onDone);

    bool isInSpeedUp = false; // sends faster

    void Init(int index, const StarInfoCfg& record) override;
    void Clear() override;
    void Update(float dt, float unscaledDt) override;
    void ChangeScore(int campId, int amount, bool inner) override;
    Soldier& GetSoldierEntity() override;
};

}
