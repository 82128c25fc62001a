#pragma once
#include "framework/core/ProcedureManager.hpp"

namespace GameFramework {

// All the time that the player spends in a game, whose ProcedureStarGame derives from it. The message "ReadyExitGame"
// leads on to ProcedureExitGame.
class ProcedurePlaying : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;

private:
    void OnReadyExitGame(const Values& args);
};

// Saves and sends "ExitGame"; the entry component then takes itself down.
class ProcedureExitGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

}
