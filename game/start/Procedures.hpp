#pragma once
#include "framework/core/ProcedureManager.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The phases of the main game: it prepares its services, runs, and leaves for another game.

class ProcedurePreLoad : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

// All the time that the player spends in the game, which it reports in steps. It ends with the message "ReadyExitGame".
class ProcedureStarGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;

private:
    void OnGamePause(const Values& args);
    void OnReadyExitGame(const Values& args);
    void ReportPlayTime(int seconds);

    ProcedureFsm* fsm_ = nullptr;
    float unreportedSeconds_ = 0;
};

// Saves and sends "ExitGame"; the entry component then takes itself down.
class ProcedureExitGame : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

}
