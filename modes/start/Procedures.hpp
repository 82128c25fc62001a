#pragma once
#include "framework/core/ProcedureManager.hpp"
#include "modes/Proj_morlu.hpp"

// The phases of this game as a whole; its rounds and screens are up to GameStateControl.
namespace Proj_morlu::Procedure {

class ProcedurePreLoad : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

// All the time that the player spends here. It ends with the message "ReadyExitGame".
class ProcedureStarGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

private:
    void OnReadyExitGame(const Values& args);
    ProcedureFsm* fsm_ = nullptr;
    int playTimer_ = 0;
};

class ProcedureExitGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

}
