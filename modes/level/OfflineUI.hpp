#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// Gold for the time away from the game. Opened with the amount, which the player already has; a video multiplies it.
class OfflineUI : public BaseUI, public ISysBackKeyHandle {
public:
    OfflineUI() : BaseUI(EUINode::UIPopup, EUIAnim::ScaleIn, EUIAnim::FadeOut) {}
    void OnSysBackkeyClick() override { Pay(1); }

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void CloseBefore() override;
    void OnDispose() override;
    void Pay(int times);

    std::int64_t reward_ = 0;
    int multiplier_ = 1;
    int lightId_ = -1;
};

}
