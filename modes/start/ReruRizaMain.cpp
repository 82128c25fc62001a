#include "modes/start/ReruRizaMain.hpp"
#include "common/statistics/GameStatisticsControl.hpp"
#include "engine/base/Log.hpp"
#include "engine/render/Quality.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/ProcedureManager.hpp"
#include "framework/core/ReruRizaLogicModule.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "modes/bag/BagControl.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/items/ItemControl.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/services/InsertControl.hpp"
#include "modes/skins/SkinControl.hpp"
#include "modes/start/Procedures.hpp"
#include "modes/start/ProcessControl.hpp"

namespace Proj_morlu {

void ReruRizaMain::InitPatchManager() { StartRoutine(Uncover()); }

Routine ReruRizaMain::Uncover() {
    co_await EndOfFrame();
    engine::Log("游戏启动");
    LoadingUIShow();
    // Until then only bare ground would be visible.
    co_await Until([] { return GameState::GameStateControl::I().gameState != GameState::GameState::Init; });
    TransitionAnima::I()->Show();
}

void ReruRizaMain::MnieGameProjectSetting() {
    GameStart::MnieGameProjectSetting();
    TheQuality().shadows = Quality::Shadows::HardOnly;
    TheQuality().shadowDistance = 50;
    TheQuality().shadowResolution = Quality::Resolution::Medium;
}

void ReruRizaMain::RegisterProcedure() {
    using namespace Procedure;
    GameFrameEntry::GetModule<ProcedureManager>().Register(
        {Make<ProcedurePreLoad>(), Make<ProcedureStarGame>(), Make<ProcedureExitGame>()});
}

void ReruRizaMain::RegisterLogicCtr() {
    ProcessControl::I().InitProcedure();
    ConfigMgr::Instance().InitChanelData();
    for (IControl* control : std::initializer_list<IControl*>{
             &ProcessControl::I(),
             &ItemControl::I(),
             &Skin::SkinControl::I(),
             &Insert::InsertControl::I(),
             &LevelControl::I(),
             &Fight::FightControl::I(),
             &BagControl::I(),
             &GameState::GameStateControl::I(),
         })
        GameFrameEntry::GetModule<ReruRizaLogicModule>().RegisterLogicCtr(*control);
}

void ReruRizaMain::StartGame() {
    GameStatisticsControl::I().OnInit({}); // its data manager joins those of the game
    GameFrameEntry::GetModule<ProcedureManager>().StartProcedure<Procedure::ProcedurePreLoad>();
}

void ReruRizaMain::OnSaved() {
    if (Ref<LevelManager> player = LevelManager::Instance()) player->VarUp();
}

}
