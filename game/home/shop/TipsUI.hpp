#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Offers a product by its name in the host's shop, or to restore what was bought before. It closes once either is done.
class TipsUI : public BaseUI {
public:
    TipsUI() : BaseUI(EUINode::UITip, EUIAnim::FadeIn) {}
    // The button pressed last was the one that restores.
    bool IsRestorePurchase() const { return isRestorePurchase; }

private:
    void InitializeComponent() override;
    void Restore();
    void Buy();

    bool isRestorePurchase = false;
};

}
