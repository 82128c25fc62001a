#pragma once
#include "common/shell/GameProcedures.hpp"
#include "modes/Proj_morlu.hpp"

// The phases of the game as a whole. GameStateControl handles its rounds and screens.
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
