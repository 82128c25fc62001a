#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/SecondaryPopupControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// Shows how the race ended. Open it with the outcome. The player already has the gold; claiming it only plays the
// animation.
class RaceActivitySetleUI : public BaseUI, public ISysBackKeyHandle, public SecondryPopupAttribute {
public:
    struct Outcome {
        int rank = 0, golds = 0; // no gold means the race was lost
    };
    RaceActivitySetleUI() : BaseUI(EUINode::UIAlert) {}
    void OnSysBackkeyClick() override;

private:
    void InitializeComponent() override;
    void OnDispose() override;
    void ShowWon();
    void ShowLost();
    void ShowTitle(const char* title);
    void OnReceiveClick();

    Outcome outcome_;
    std::vector<int> effects_;
};

}
