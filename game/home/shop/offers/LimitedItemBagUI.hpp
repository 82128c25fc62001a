#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Sells the limited item bag while it lasts.
class LimitedItemBagUI : public BaseUI, public ISysBackKeyHandle {
public:
    LimitedItemBagUI() : BaseUI(EUINode::UIPopup) {}

    void UpdateLimitedTime();

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    std::string storeKey;
    int lightEffectId = -1;
};

}
