#include "modes/rounds/RoundStates.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/FailUI.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/rounds/PauseUI.hpp"
#include "modes/rounds/VictoryUI.hpp"
#include "modes/services/InsertControl.hpp"
#include "modes/services/ReportControl.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/supply/SupplyControl.hpp"

namespace Proj_morlu::GameState {
namespace {

using namespace UI::MainMenu;

const std::type_info& StateOf(GameState state) {
    switch (state) {
    case GameState::Init: return typeid(RoundInitState);
    case GameState::Ready: return typeid(RoundReadyState);
    case GameState::Start: return typeid(RoundStartState);
    case GameState::Victory: return typeid(RoundVictoryState);
    case GameState::Fail: return typeid(RoundFailState);
    }
    throw Error("There is no such phase of a round");
}

}

void RoundState::OnEnter(Fsm<IRoundStateOwner>& fsm) {
    CLog::LogByColor(CLog::Yellow, "进入游戏状态" + fsm.CurrentStateName());
    Listen(GlobalEventType::Relax_ChangeGameState, {this, &RoundState::OnChangeGameState});
}

void RoundState::OnChangeGameState(const Values& args) {
    auto wanted = ValueAt<GameState>(args, 0);
    if (wanted == Machine().Owner().gameState) return;
    const std::type_info& state = StateOf(wanted);
    Machine().Owner().gameState = wanted;
    ChangeState(Machine(), state);
}

void RoundInitState::OnEnter(Fsm<IRoundStateOwner>& fsm) {
    RoundState::OnEnter(fsm);
    LevelControl::I().StartLevel();
}

void RoundReadyState::OnEnter(Fsm<IRoundStateOwner>& fsm) {
    RoundState::OnEnter(fsm);
    UpdateManager::Instance()->StartRoutine(OpenScreen());
}

Routine RoundReadyState::OpenScreen() {
    Ref<GameUI> screen = Screens().Show<GameUI>();
    co_await screen->Await();
    if (screen && !screen->IsDispose() && !screen->IsInstance())
        co_return FailStart("The screen of the fights can't be read");
    SupplyControl::InitSupply();
    if (GameUI::IsFieldInSight()) LevelManager::Instance()->ShowNews(); // otherwise when the screen above it closes
    Guide::GuideManager::Instance()->CheckGuide();
}

void RoundStartState::OnEnter(Fsm<IRoundStateOwner>& fsm) {
    RoundState::OnEnter(fsm);
    ReportControl::Report_game_start();
    Listen(GlobalEventType::GamePause, {this, &RoundStartState::OnGamePause});
}

void RoundStartState::OnGamePause(const Values& args) {
    if (ValueAt<bool>(args, 0)) Screens().Show<PauseUI>();
}

void RoundVictoryState::OnEnter(Fsm<IRoundStateOwner>& fsm) {
    RoundState::OnEnter(fsm);
    ReportControl::Report_game_complete();
    Screens().Show<VictoryUI>();
    Insert::InsertControl::I().ShowEvaluate();
}

void RoundFailState::OnEnter(Fsm<IRoundStateOwner>& fsm) {
    RoundState::OnEnter(fsm);
    ReportControl::Report_game_fail();
    Screens().Show<FailUI>();
}

}
