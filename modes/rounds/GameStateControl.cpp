#include "modes/rounds/GameStateControl.hpp"
#include "framework/core/FsmManager.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "modes/rounds/RoundStates.hpp"

namespace Proj_morlu::GameState {

void GameStateControl::OnInit() {
    gameState = GameState::Init;
    GameFrameEntry::GetModule<FsmManager>()
        .CreateFsm<IRoundStateOwner>(this, {Make<RoundInitState>(), Make<RoundReadyState>(), Make<RoundStartState>(),
                                            Make<RoundVictoryState>(), Make<RoundFailState>()})
        .Start<RoundInitState>();
}

void GameStateControl::OnDispose() {
    if (Ref<FsmManager> machines = GameFrameEntry::HaveModule<FsmManager>()) machines->DestroyFsm<IRoundStateOwner>();
}

}
