#pragma once
#include "modes/fight/characters/CharacterBase.hpp"

namespace Proj_morlu::Fight {

// What a creature does in the fight. Each state first checks whether it has died, and rests while it isn't active.
class CharacterStateBase : public FsmState<CharacterBase> {
public:
    void OnUpdate(Fsm<CharacterBase>& fsm, float elapseSeconds, float realElapseSeconds) override;

protected:
    virtual void Act(Fsm<CharacterBase>& fsm) {}
    // Keeps a living target, otherwise chooses a new one. False if there is none.
    static bool CheckTarget(CharacterBase& owner);
    static void Strike(CharacterBase& owner);
    // Whatever is right in front of it on the way to its target.
    static Ref<CharacterBase> InTheWay(const CharacterBase& owner);
};

// For when nobody is left to fight.
class IdelState : public CharacterStateBase {
public:
    void OnEnter(Fsm<CharacterBase>& fsm) override;

private:
    void Act(Fsm<CharacterBase>& fsm) override;
};

class MovableCharacter_MoveState : public CharacterStateBase {
public:
    void OnEnter(Fsm<CharacterBase>& fsm) override;

private:
    void Act(Fsm<CharacterBase>& fsm) override;
};

// The creature is close to its target, or behind another of its camp that blocks the way.
class MovableCharacter_FightState : public CharacterStateBase {
public:
    void OnEnter(Fsm<CharacterBase>& fsm) override;

private:
    void Act(Fsm<CharacterBase>& fsm) override;
    bool CheckFight(Fsm<CharacterBase>& fsm);
};

class UnMovableCharacter_FightState : public CharacterStateBase {
    void Act(Fsm<CharacterBase>& fsm) override;
};

class AssassinCharacter_JumpState : public CharacterStateBase {
public:
    void OnEnter(Fsm<CharacterBase>& fsm) override;
    void OnLeave(Fsm<CharacterBase>& fsm, bool isShutdown) override;

private:
    void Land();
};

class DeadState : public CharacterStateBase {
public:
    void OnEnter(Fsm<CharacterBase>& fsm) override;
};

}
