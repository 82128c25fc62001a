#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Announces the gift that comes with the first purchase, and leads to the store. UIControl::GiveFirstCharge gives it.
class FirstChargeUI : public BaseUI, public ISysBackKeyHandle {
public:
    FirstChargeUI() : BaseUI(EUINode::UIAlert, EUIAnim::FadeIn) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void GoToStore();
};

}
