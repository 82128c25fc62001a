#include "modes/start/Procedures.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/TimeModule.hpp"
#include "framework/storage/GlobalData.hpp"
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
    ProcedurePlaying::OnEnter(fsm);
    playTimer_ = GameFrameEntry::GetModule<TimeModule>().AddLoopTimer(
        reportStep, true, [](int seconds) { ReportManager::Instance()->ReportGamePlayTime(seconds); }, true, false);
    ReportManager::Instance()->StartGameModel(ReruRizaModel::LevelModel);
    GameStartEntry::EnterGame = true;
    if (!GlobalData::IsReleaseVersion()) RegisterDebugCommands();
}

void ProcedureStarGame::OnLeave(ProcedureFsm& fsm, bool isShutdown) {
    if (Ref<TimeModule> time = GameFrameEntry::HaveModule<TimeModule>()) time->RemoveLoopTimer(playTimer_);
    ProcedurePlaying::OnLeave(fsm, isShutdown);
}

}
