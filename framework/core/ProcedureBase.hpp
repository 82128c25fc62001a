#pragma once
#include "framework/core/Fsm.hpp"

namespace GameFramework {

class ProcedureManager;
using ProcedureFsm = Fsm<ProcedureManager>;

// A phase of a game's life: loading, playing, leaving. When you override a hook, call the base's first.
//
//     void ProcedurePreLoad::OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) {
//         if (loaded_) ChangeState<ProcedureStarGame>(fsm);
//     }
class ProcedureBase : public FsmState<ProcedureManager> {
public:
    void OnEnter(ProcedureFsm& fsm) override;
    void OnLeave(ProcedureFsm& fsm, bool isShutdown) override;
};

}
