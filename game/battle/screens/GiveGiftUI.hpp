#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The present for reaching a level, the GiftLevel of LevelControl: a soldier skin, and a second one for a video. Opened
// with the first one, which the player already got for the victory. It covers the victory screen and closes that, too.
class GiveGiftUI : public BaseUI {
public:
    GiveGiftUI() : BaseUI(EUINode::UIAlert, EUIAnim::Customize, EUIAnim::Customize) {}
    void CloseSelf() override;

private:
    void InitializeLater() override;
    Routine OpenAnimCustomize() override;
    Routine CloseAnimCustomize() override;
    void OpenLater() override;
    void CloseBefore() override;
    Routine OpenFirst();
    Routine Receive();
    void OnVideoResult(bool watched);
    Routine OpenSecond();
    void ShowModel(int skinId);

    int firstSkin = 0, secondSkin = 0; // the second is 0 once the player has it
};

}
