#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Offers a product, by its name in the host's store, or restores earlier purchases. Closes once either succeeds.
class TipsUI : public BaseUI {
public:
    TipsUI() : BaseUI(EUINode::UITip, EUIAnim::FadeIn) {}
    // Whether the restore button was the last one pressed.
    bool IsRestorePurchase() const { return isRestorePurchase; }

private:
    void InitializeComponent() override;
    void Restore();
    void Buy();

    bool isRestorePurchase = false;
};

}
