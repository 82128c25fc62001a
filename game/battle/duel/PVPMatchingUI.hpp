#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shown while the player waits for an opponent.
class PVPMatchingUI : public BaseUI {
public:
    PVPMatchingUI() : BaseUI(EUINode::UIPopup) {}
    // Call it when the opponent is there: the screen closes a second later.
    void MatchEnd();
    // Call it when there will be no duel: a second later the player is back in the arena.
    void MatchDefeat();

private:
    void InitializeLater() override;
    void EndWith(Action end);
};

}
