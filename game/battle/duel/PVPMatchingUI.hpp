#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Covers the wait for an opponent.
class PVPMatchingUI : public BaseUI {
public:
    PVPMatchingUI() { UINode = EUINode::UIPopup; }
    // The opponent is there: the screen goes a second later.
    void MatchEnd();

private:
    void InitializeLater() override;
};

}
