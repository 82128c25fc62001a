#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Sells the limited diamond bag. DiamondLimitedControl closes it when the time is up.
class LimitedDiamondBagUI : public BaseUI, public ISysBackKeyHandle {
public:
    LimitedDiamondBagUI() : BaseUI(EUINode::UIPopup, EUIAnim::FadeIn) {}

    void UpdateLimitedTime(const std::string& text);

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    std::string storeKey;
    int bagEffectId = -1, lightEffectId = -1;
};

}
