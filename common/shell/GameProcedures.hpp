#pragma once
#include "framework/core/ProcedureManager.hpp"

namespace GameFramework {

// Lasts as long as the player is in a game; the game's ProcedureStarGame derives from it. The message "ReadyExitGame"
// leads on to ProcedureExitGame.
class ProcedurePlaying : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;

private:
    void OnReadyExitGame(const Values& args);
};

// Saves and sends "ExitGame"; the entry component then removes itself.
class ProcedureExitGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

}
