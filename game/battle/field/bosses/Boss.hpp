#pragma once
#include "engine/animation/Animator.hpp"
#include "engine/time/Routine.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/scene/DeadSoldier.hpp"

namespace Proj_vekt {

// skillN_M is skill M of boss N.
enum class BossSkill {
    skill1_1 = 1, // fire round him
    skill1_2,     // fireballs
    skill2_1,     // stones
    skill2_2,     // stuns all towers
    skill3_1,     // rain
    skill3_2,     // lightning
    skill4_1,     // two large bombs
    skill4_2,     // aimed bombs
    skill5_1,     // sends faster
    skill5_2,     // dead soldiers
};

// A boss and his tower. Its troops are his health: nobody can take the tower, and the level is won when they are gone.
// The message "BossHealthChange" announces each change.
class Boss : public Tower {
public:
    // Reads the values of his skills. If the row is missing, they stay as they are.
    void InitSkillData(int bossSkillId);
    // A new skill interrupts the last one. Spells that he has already cast last for their full time.
    void BossUseSkill(BossSkill skill);
    // Makes him grow out of the ground, then calls onDone.
    void StartAni(Action onDone);
    bool isInSpeedUp() const { return speedUpLeft_ > 0; }

    void Init(int index, const StarInfoCfg& record) override;
    void Clear() override;
    void Update(float dt) override;
    void ChangeScore(int campId, int amount, bool inner) override;
    Soldier& GetSoldierEntity() override;

protected:
    bool CanBeTaken() const override { return false; }
    void RefreshSkillEffects() override;

private:
    // A spell that affects towers for a while.
    enum class Spell { None, Fire, Rain, Dizzy };
    void Cast(Spell spell, Vec3 center = {});
    void UpdateSpell(float dt);
    void EndSpell();
    void Fall();
    void PutAwayMissiles();

    Routine BurnAround();
    Routine ThrowFireballs();
    Routine ThrowStones();
    Routine StunTowers();
    Routine StrikeLightning();
    Routine ThrowBombs();
    Routine AimBombs();
    Routine RaiseDead();
    void BuryDead();
    void MakeRain();
    void SpeedUp();

    void Pose(int skill);
    void Throw(Ref<SceneObject> missile, Vec3 from, Vec3 to, float height, float seconds, int spin, bool lookAt,
               Callback<void(Vec3)> onArrive);
    void Blast(Vec3 center, float radius, int hit);
    Vec3 LaunchPoint(int hand) const;
    void FindParts(int modelId);

    BossConfig values_;
    int soldierId_ = 0;
    Spell spell_ = Spell::None;
    Vec3 spellCenter_;
    float spellLeft_ = 0, spellTick_ = 0, speedUpLeft_ = 0;
    Ref<RunningRoutine> skill_;
    std::vector<Own<DeadSoldier>> dead_;

    Ref<Animator> animator_;
    std::vector<Ref<SceneObject>> body_; // hidden until he enters
    Ref<SceneObject> common_, bulletRoot_, ground_;
    std::array<Ref<SceneObject>, 2> hands_, missiles_; // where missiles start; their templates, by skill
    Ref<SceneObject> fire_, rainArea_, drums_, ghost_, ghostRoot_;
};

}
