#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Covers the wait for an opponent.
class PVPMatchingUI : public BaseUI {
public:
    PVPMatchingUI() : BaseUI(EUINode::UIPopup) {}
    // The opponent is there: the screen goes a second later.
    void MatchEnd();
    // The duel doesn't come about: a second later the player is back in the arena.
    void MatchDefeat();

private:
    void InitializeLater() override;
    void EndWith(Action end);
};

}
