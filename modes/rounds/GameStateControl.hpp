#pragma once
#include "framework/core/Fsm.hpp"
#include "framework/core/IControl.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::GameState {

// The part of the owner that the states know.
class IRoundStateOwner {
public:
    virtual ~IRoundStateOwner() = default;
    GameState gameState = GameState::Init;
};

// A round: the level is built (Init), the player places creatures (Ready), they fight (Start), and the result shows
// (Victory, Fail). A message is all it takes to move on:
//
//     MsgDispatcher::SendMessage(GlobalEventType::Relax_ChangeGameState, {GameState::Ready});
class GameStateControl : public ControlBase<GameStateControl>, public IRoundStateOwner {
public:
    void OnInit() override;
    void OnDispose() override;
};

}
