#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The level is lost: again, or home to upgrade the troops.
class Proj_tavriFailUI : public BaseUI {
public:
    Proj_tavriFailUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn, EUIAnim::Customize) {}

private:
    void InitializeLater() override;
    void OpenLater() override;
    Routine CloseAnimCustomize() override;
    void OnAgainClick();
    void OnUpgradeClick();
};

}
