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
    float CDTimer = 0, CD = 0; // seconds since the last use, and how many there must be
};

// A creature on the field: its model, its health and its blows. What it does in the fight is up to its states (see
// CharacterStates.hpp); FightControl makes and keeps it. The model comes some frames after Init.
class CharacterBase : public IFight {
public:
    Cell GridIndex;
    Ref<SceneObject> CharacterObject; // the model
    std::string CharacterName;        // its key at FightControl; "" until the model has come
    Proj_morlu::CharacterConfig CharacterConfig;
    bool IsDead = false;
    int Attack = 0, HP = 0;
    bool CanbeAttacked = true; // others may choose it
    bool IsInCollide = false;  // one of its own camp stands in its way
    Ref<CharacterBase> TargetCharacter;

    void Init(int configId, Fight::CampType camp) override;
    void Update() override;
    void Dispose() override;

    // Its own cell from now on; the second one only moves the model, within its area.
    void SetCharacterPos(Cell cell);
    void SetCharacterPos(Vec3 localPosition);
    // The first time it is set active its states begin.
    void SetActive(bool active);
    // It has left the field, which a dead one has not.
    bool IsDisposed() const { return disposed_; }

    void PlayAnima(const char* name);
    void RotateToTarget(Ref<CharacterBase> target, bool tween);
    // Steps aside, round its target, while it stands within another of its camp.
    void MakeRoom();

    // How near it must come to its target.
    float AttackDistance() const;
    Vec3 PhysicPoint() const; // where its shots begin
    Vec3 ShowPoint() const;   // over its head

    // The first skill that is ready; -1 when none is.
    int GetPlaySkill() const;
    // The blow itself lands some moments later.
    void PlaySkill(int skillId, Ref<CharacterBase> target);
    // The last attacker, otherwise the nearest one of the other camp.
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
    std::vector<Ref<CharacterBase>> attackers_; // it turned on them; the last one comes first
    bool isFirstUnderAttack_ = false;           // it has shrugged off its first blow
    Ref<Fsm<CharacterBase>> states_;
    Ref<SceneObject> skillPoint_, showPoint_, healthBar_;
    Ref<Renderer> health_;
    Ref<Animator> animator_;
    std::vector<std::string> animaParams_;
    Ref<Collider> collider_;
    Ref<Renderer> renderer_;
};

}
