#include "common/shell/GameProcedures.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/TransitionAnima.hpp"

namespace GameFramework {

void ProcedurePlaying::OnEnter(ProcedureFsm& fsm) {
    ProcedureBase::OnEnter(fsm);
    Listen(GlobalEventType::ReadyExitGame, {this, &ProcedurePlaying::OnReadyExitGame});
}

void ProcedurePlaying::OnReadyExitGame(const Values&) {
    MsgDispatcher::SendToAll(GlobalEventType::ReruRizaExitLogic);
    ChangeState<ProcedureExitGame>(Machine());
}

void ProcedureExitGame::OnEnter(ProcedureFsm& fsm) {
    ProcedureBase::OnEnter(fsm);
    TransitionAnima::I()->Hide();
    UserDataPrefs::OnSave();
    MsgDispatcher::SendToAll(GlobalEventType::ExitGame);
}

}
