#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shown when the level is lost. The player can try again, or go home to upgrade the troops.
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
