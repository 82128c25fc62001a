#pragma once
#include "engine/time/Routine.hpp"
#include "modes/rounds/GameStateControl.hpp"

namespace Proj_morlu::GameState {

// The phases of a round. Each starts its work when it is entered, and ends when the message asks for another one.
class RoundState : public FsmState<IRoundStateOwner> {
public:
    void OnEnter(Fsm<IRoundStateOwner>& fsm) override;

private:
    void OnChangeGameState(const Values& args);
};

class RoundInitState : public RoundState {
public:
    void OnEnter(Fsm<IRoundStateOwner>& fsm) override;
};

class RoundReadyState : public RoundState {
public:
    void OnEnter(Fsm<IRoundStateOwner>& fsm) override;

private:
    Routine OpenScreen();
};

class RoundStartState : public RoundState {
public:
    void OnEnter(Fsm<IRoundStateOwner>& fsm) override;

private:
    void OnGamePause(const Values& args);
};

class RoundVictoryState : public RoundState {
public:
    void OnEnter(Fsm<IRoundStateOwner>& fsm) override;
};

class RoundFailState : public RoundState {
public:
    void OnEnter(Fsm<IRoundStateOwner>& fsm) override;
};

}
