#pragma once
#include "common/shell/GameProcedures.hpp"
#include "modes/Proj_morlu.hpp"

// The phases of this game as a whole; its rounds and screens are up to GameStateControl.
namespace Proj_morlu::Procedure {

class ProcedurePreLoad : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

class ProcedureStarGame : public ProcedurePlaying {
public:
    void OnEnter(ProcedureFsm& fsm) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

private:
    int playTimer_ = 0;
};

}
