#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/SecondaryPopupControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// Asks to a race; there is no way but to join. Opened with the action that starts it.
class RaceActivityUI : public BaseUI, public ISysBackKeyHandle, public SecondryPopupAttribute {
public:
    RaceActivityUI() : BaseUI(EUINode::UIAlert) {}
    void OnSysBackkeyClick() override { OnStartClick(); }

private:
    void InitializeComponent() override;
    void OnStartClick();
};

}
