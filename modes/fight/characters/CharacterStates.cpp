#include "modes/fight/characters/CharacterStates.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/time/Clock.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/shared/EffectDefine.hpp"

namespace Proj_morlu::Fight {

void CharacterStateBase::OnUpdate(Fsm<CharacterBase>& fsm, float elapseSeconds, float realElapseSeconds) {
    CharacterBase& owner = fsm.Owner();
    if (!owner.IsDead && owner.HP < 1) return ChangeState<DeadState>(fsm);
    if (owner.ActiveUpdate) Act(fsm);
}

bool CharacterStateBase::CheckTarget(CharacterBase& owner) {
    if (!owner.TargetCharacter || owner.TargetCharacter->IsDead) owner.TargetCharacter = owner.GetTargetCharacter();
    return owner.TargetCharacter != nullptr;
}

void CharacterStateBase::Strike(CharacterBase& owner) {
    if (int skill = owner.GetPlaySkill(); skill >= 0) owner.PlaySkill(skill, owner.TargetCharacter);
}

Ref<CharacterBase> CharacterStateBase::InTheWay(const CharacterBase& owner) {
    Vec3 from = owner.PhysicPoint();
    Vec3 way = (owner.TargetCharacter->CharacterObject->transform.Position() - from).Normalized();
    RayHit hit = Raycast({from, way}, FightConst::Character_Collider_Dis());
    return hit ? FightControl::I().GetCharacter(&hit.collider->Node()) : nullptr;
}

void IdelState::OnEnter(Fsm<CharacterBase>& fsm) {
    fsm.Owner().TargetCharacter = nullptr;
    fsm.Owner().PlayAnima(FightConst::Anima_Idle);
}

void IdelState::Act(Fsm<CharacterBase>& fsm) {
    if (!CheckTarget(fsm.Owner())) return;
    if (static_cast<CharacterType>(fsm.Owner().CharacterConfig.type) == CharacterType::UnMovableAttacker)
        ChangeState<UnMovableCharacter_FightState>(fsm);
    else
        ChangeState<MovableCharacter_MoveState>(fsm);
}

void MovableCharacter_MoveState::OnEnter(Fsm<CharacterBase>& fsm) {
    CharacterBase& owner = fsm.Owner();
    owner.ResetSkillCD();
    owner.PlayAnima(FightConst::Anima_Move);
    owner.IsInCollide = false;
    if (!CheckTarget(owner)) ChangeState<IdelState>(fsm);
}

void MovableCharacter_MoveState::Act(Fsm<CharacterBase>& fsm) {
    CharacterBase& owner = fsm.Owner();
    if (!CheckTarget(owner)) return ChangeState<IdelState>(fsm);
    if (Ref<CharacterBase> other = InTheWay(owner)) {
        if (other->CampType == owner.CampType) {
            owner.IsInCollide = true;
            return ChangeState<MovableCharacter_FightState>(fsm);
        }
        if (other != owner.TargetCharacter) {
            owner.TargetCharacter = other;
            owner.RotateToTarget(other, false);
            return ChangeState<MovableCharacter_FightState>(fsm);
        }
    }
    owner.RotateToTarget(owner.TargetCharacter, true);
    float step = static_cast<float>(owner.CharacterConfig.moveSpeed) * engine::Time().DeltaTime();
    owner.CharacterObject->transform.Move({0, 0, step});
    owner.MakeRoom();
    if (FightConst::GetCharacterDis(&owner, owner.TargetCharacter) <= owner.AttackDistance())
        ChangeState<MovableCharacter_FightState>(fsm);
}

void MovableCharacter_FightState::OnEnter(Fsm<CharacterBase>& fsm) { CheckFight(fsm); }

bool MovableCharacter_FightState::CheckFight(Fsm<CharacterBase>& fsm) {
    CharacterBase& owner = fsm.Owner();
    bool hasTarget = owner.TargetCharacter && !owner.TargetCharacter->IsDead;
    if (hasTarget && owner.IsInCollide) {
        Ref<CharacterBase> other = InTheWay(owner);
        owner.IsInCollide = other && other->CampType == owner.CampType;
        return owner.IsInCollide; // if the way is clear, the next frame checks the distance
    }
    if (hasTarget && FightConst::GetCharacterDis(&owner, owner.TargetCharacter) <= owner.AttackDistance()) return true;
    ChangeState<MovableCharacter_MoveState>(fsm);
    return false;
}

void MovableCharacter_FightState::Act(Fsm<CharacterBase>& fsm) {
    if (!CheckFight(fsm)) return;
    fsm.Owner().MakeRoom();
    fsm.Owner().RotateToTarget(fsm.Owner().TargetCharacter, false);
    Strike(fsm.Owner());
}

void UnMovableCharacter_FightState::Act(Fsm<CharacterBase>& fsm) {
    CharacterBase& owner = fsm.Owner();
    if (!CheckTarget(owner)) return ChangeState<IdelState>(fsm);
    owner.RotateToTarget(owner.TargetCharacter, true);
    Strike(owner);
}

void AssassinCharacter_JumpState::OnEnter(Fsm<CharacterBase>& fsm) {
    constexpr float jumpTime = 0.8f;
    CharacterBase& owner = fsm.Owner();
    owner.CanbeAttacked = false;
    EffectDefine::PlayEffect(EffectDefine::Scene_Purchase, owner.CharacterObject->transform.Position());
    owner.CharacterObject->SetActive(false);
    owner.SetActive(false);
    MoveLocalTo(owner.CharacterObject, FightConst::GetAssassinEndPos(owner.CampType, owner.GridIndex), jumpTime)
        .OnDone({this, &AssassinCharacter_JumpState::Land});
}

void AssassinCharacter_JumpState::Land() {
    CharacterBase& owner = Machine().Owner();
    if (owner.IsDead) return;
    EffectDefine::PlayEffect(EffectDefine::Scene_Compound, owner.CharacterObject->transform.Position());
    owner.CharacterObject->SetActive(true);
    if (!LevelControl::I().ActiveUpdate) return owner.PlayAnima(FightConst::Anima_Win); // its camp has already won
    owner.SetActive(true);
    ChangeState<MovableCharacter_MoveState>(Machine());
}

void AssassinCharacter_JumpState::OnLeave(Fsm<CharacterBase>& fsm, bool isShutdown) {
    if (!isShutdown) fsm.Owner().CanbeAttacked = true;
}

void DeadState::OnEnter(Fsm<CharacterBase>& fsm) {
    fsm.Owner().PlayAnima(FightConst::Anima_Dead);
    fsm.Owner().CharacterDead();
}

}
