#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shown when troop upgrades have been removed: gives back all the gold that the player has spent on them, once.
class UpgradeTipUI : public BaseUI {
public:
    UpgradeTipUI() : BaseUI(EUINode::UIAlert, EUIAnim::FadeIn, EUIAnim::FadeOut) {}

private:
    void InitializeComponent() override;
    void Refund();

    int total_ = 0;
    bool isPaid_ = false;
};

}
