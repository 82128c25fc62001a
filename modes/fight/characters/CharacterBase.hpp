#pragma once
#include "engine/animation/Animator.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/Fsm.hpp"
#include "framework/resources/ResourcesInfo.hpp"
#include "modes/config/Rows.hpp"
#include "modes/fight/IFight.hpp"
#include "modes/shared/Cell.hpp"

namespace Proj_morlu::Fight {

class SkillBase;

struct CharacterSkill {
    float CDTimer = 0, CD = 0; // seconds since it was last used, and how long that must be
};

// A creature on the field: its model, its health and its blows. What it does in the fight is up to its states (see
// CharacterStates.hpp); FightControl creates and keeps it. The model arrives a few frames after Init.
class CharacterBase : public IFight {
public:
    Cell GridIndex;
    Ref<SceneObject> CharacterObject; // the model
    std::string CharacterName;        // its key in FightControl; "" until the model has loaded
    Proj_morlu::CharacterConfig CharacterConfig;
    bool IsDead = false;
    int Attack = 0, HP = 0;
    bool CanbeAttacked = true; // whether others may choose it as their target
    bool IsInCollide = false;  // another creature of its camp is in its way
    Ref<CharacterBase> TargetCharacter;

    void Init(int configId, Fight::CampType camp) override;
    void Update() override;
    void Dispose() override;

    // The first one also makes this its cell; the second only moves the model, within the camp's area.
    void SetCharacterPos(Cell cell);
    void SetCharacterPos(Vec3 localPosition);
    // Its states start when it is first set active.
    void SetActive(bool active);
    // Whether it has been taken off the field. Dead creatures stay there.
    bool IsDisposed() const { return disposed_; }

    void PlayAnima(const char* name);
    void RotateToTarget(Ref<CharacterBase> target, bool tween);
    // Moves sideways around its target while it overlaps another creature of its camp.
    void MakeRoom();

    // How close it must get to its target.
    float AttackDistance() const;
    Vec3 PhysicPoint() const; // where its shots begin
    Vec3 ShowPoint() const;   // over its head

    // The first skill that is ready; -1 if none is.
    int GetPlaySkill() const;
    // The blow itself lands a moment later.
    void PlaySkill(int skillId, Ref<CharacterBase> target);
    // The last attacker, otherwise the nearest enemy.
    Ref<CharacterBase> GetTargetCharacter() const;
    void UnderAttack(const SkillBase& skill);
    void ResetSkillCD();
    void CharacterDead();

protected:
    using States = std::vector<Own<FsmState<CharacterBase>>>;
    virtual States MakeStates() const = 0;
    virtual const std::type_info& FirstState() const = 0;

private:
    void OnModelLoaded(Own<ResourcesInfo> info);
    void OnHealthBarLoaded(Own<ResourcesInfo> info);
    void OnCharacterReady();
    void PopUp();
    void BuildSkills();
    Routine ReleaseSkill(int skillId, Ref<CharacterBase> target);
    Routine Flash();
    void TurnOn(Ref<CharacterBase> attacker);

    bool disposed_ = false;
    int updateId_ = -1;
    OrderedMap<int, CharacterSkill> skills_;
    std::vector<Ref<CharacterBase>> attackers_; // those it has turned on; the latest has priority
    bool isFirstUnderAttack_ = false;           // its first blow has been ignored
    Ref<Fsm<CharacterBase>> states_;
    Ref<SceneObject> skillPoint_, showPoint_, healthBar_;
    Ref<Renderer> health_;
    Ref<Animator> animator_;
    std::vector<std::string> animaParams_;
    Ref<Collider> collider_;
    Ref<Renderer> renderer_;
};

}
