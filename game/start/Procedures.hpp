#pragma once
#include "common/shell/GameProcedures.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The phases of the main game: preparing its services, running, and leaving for another game.

class ProcedurePreLoad : public ProcedureBase {
public:
    void OnEnter(ProcedureFsm& fsm) override;
};

// Reports the play time at intervals.
class ProcedureStarGame : public ProcedurePlaying {
public:
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;

private:
    void OnGamePause(const Values& args);
    void ReportPlayTime(int seconds);

    float unreportedSeconds_ = 0;
};

}
