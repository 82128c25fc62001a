#pragma once
#include "framework/core/ProcedureManager.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

// The phases of the main game: it prepares its services, runs, and leaves for another game.

class ProcedurePreLoad : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

// All the time that the player spends in the game. It ends with the message "ReadyExitGame".
class ProcedureStarGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

private:
    void OnReadyExitGame(const Values& args);
    ProcedureFsm* fsm_ = nullptr;
};

// Saves and sends "ExitGame"; the entry component then takes itself down.
class ProcedureExitGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

}
