#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Tells of the present that the first purchase brings, and leads to the store. UIControl::CheckFirstCharge gives it.
class FirstChargeUI : public BaseUI, public ISysBackKeyHandle {
public:
    FirstChargeUI() : BaseUI(EUINode::UIAlert, EUIAnim::FadeIn) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void GoToStore();
};

}
