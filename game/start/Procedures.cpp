#include "game/start/Procedures.hpp"
#include "common/activities/ActivityControl.hpp"
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "common/statistics/GameStatisticsControl.hpp"
#include "common/testpanel/DebugCostomControl.hpp"
#include "engine/base/Log.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/storage/GlobalData.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/home/account/UserNetControl.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/start/GMFunction.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace Proj_vekt {

void ProcedurePreLoad::OnEnter(ProcedureFsm& fsm) {
    ProcedureBase::OnEnter(fsm);
    SysBackKeyHandleControl::I().Init();
    GameStatisticsControl::I().OnInit([this, &fsm] {
        CommonGameModule::Activity::ActivityControl::I().Init();
        Log("预加载完成");
        ChangeState<ProcedureStarGame>(fsm);
    });
}

void ProcedureStarGame::OnEnter(ProcedureFsm& fsm) {
    ProcedurePlaying::OnEnter(fsm);
    Listen(GlobalEventType::GamePause, {this, &ProcedureStarGame::OnGamePause});
    ReportManager::Instance()->StartGameModel(ReruRizaModel::None);
    for (const GMFunction::Command& command : GMFunction::Commands())
        DebugCostomControl::AddFunction(command.label, command.run);
    GlobalData::CheckNewDay();
    Iap::IapControl::I().InitIap(true, true);
    LoadPrefabControl::I().InitPreAsset();
    UserNetControl::I().InitUserNetModule();
    AssetBundleManager::CloseAutoUnLoadAssetBundle = true;
}

void ProcedureStarGame::OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) {
    constexpr int step = 30;
    unreportedSeconds_ += elapseSeconds;
    if (unreportedSeconds_ >= step) ReportPlayTime(step);
    ProcedurePlaying::OnUpdate(fsm, elapseSeconds, realElapseSeconds);
}

// The player may not come back.
void ProcedureStarGame::OnGamePause(const Values& args) {
    if (!args.empty() && args[0].ToBool() && unreportedSeconds_ >= 1)
        ReportPlayTime(static_cast<int>(unreportedSeconds_));
}

void ProcedureStarGame::ReportPlayTime(int seconds) {
    ReportManager::Instance()->ReportGamePlayTime(seconds);
    unreportedSeconds_ -= static_cast<float>(seconds);
}

}
