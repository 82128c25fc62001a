#include "modes/start/Procedures.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeModule.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/start/DebugCommands.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace Proj_morlu::Procedure {

void ProcedurePreLoad::OnEnter(ProcedureFsm& fsm) {
    ProcedureBase::OnEnter(fsm);
    Log("预加载完成");
    ChangeState<ProcedureStarGame>(fsm);
}

void ProcedureStarGame::OnEnter(ProcedureFsm& fsm) {
    constexpr int reportStep = 30;
    ProcedureBase::OnEnter(fsm);
    fsm_ = &fsm;
    MsgDispatcher::AddEventListener(GlobalEventType::ReadyExitGame, {this, &ProcedureStarGame::OnReadyExitGame});
    playTimer_ = GameFrameEntry::GetModule<TimeModule>().AddLoopTimer(
        reportStep, true, [](int seconds) { ReportManager::Instance()->ReportGamePlayTime(seconds); }, true, false);
    ReportManager::Instance()->StartGameModel(ReruRizaModel::LevelModel);
    GameStartEntry::EnterGame = true;
    if (!GlobalData::IsReleaseVersion()) RegisterDebugCommands();
}

void ProcedureStarGame::OnLeave(ProcedureFsm& fsm, bool isShutdown) {
    if (Ref<TimeModule> time = GameFrameEntry::HaveModule<TimeModule>()) time->RemoveLoopTimer(playTimer_);
    MsgDispatcher::RemoveEventListener(GlobalEventType::ReadyExitGame, {this, &ProcedureStarGame::OnReadyExitGame});
    ProcedureBase::OnLeave(fsm, isShutdown);
}

void ProcedureStarGame::OnReadyExitGame(const Values&) {
    MsgDispatcher::SendMessage(GlobalEventType::ReruRizaExitLogic);
    ChangeState<ProcedureExitGame>(*fsm_);
}

void ProcedureExitGame::OnEnter(ProcedureFsm& fsm) {
    ProcedureBase::OnEnter(fsm);
    TransitionAnima::I()->Hide();
    UserDataPrefs::OnSave();
    MsgDispatcher::SendMessage(GlobalEventType::ExitGame);
}

}
