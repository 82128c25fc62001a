#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// Shown when the player has caught the supply: gold for the next creature. Opened with the amount. Only the first one
// is free; the others cost a video.
class SupplyUI : public BaseUI, public ISysBackKeyHandle {
public:
    SupplyUI() : BaseUI(EUINode::UIWindow, EUIAnim::ScaleIn, EUIAnim::FadeOut) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void CloseBefore() override;
    void OnDispose() override;
    void ClaimSupply();

    std::int64_t amount_ = 0;
    int lightId_ = -1;
};

}
