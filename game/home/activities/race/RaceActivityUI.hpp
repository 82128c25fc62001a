#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/SecondaryPopupControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// Invites the player to a race; the only choice is to join. Open it with the action that starts the race.
class RaceActivityUI : public BaseUI, public ISysBackKeyHandle, public SecondryPopupAttribute {
public:
    RaceActivityUI() : BaseUI(EUINode::UIAlert) {}
    void OnSysBackkeyClick() override { OnStartClick(); }

private:
    void InitializeComponent() override;
    void OnStartClick();
};

}
