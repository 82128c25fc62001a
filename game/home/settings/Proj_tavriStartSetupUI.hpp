#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "game/base/dialogs/SwitchesUI.hpp"

namespace Proj_vekt::UI::MainMenu {

// The settings of the home screen.
class Proj_tavriStartSetupUI : public SwitchesUI, public ISysBackKeyHandle {
public:
    Proj_tavriStartSetupUI()
        : SwitchesUI(EUINode::UITip, EUIAnim::FadeIn, EUIAnim::FadeOut, {"Sound", "sound"}, {"btn_music", "music"},
                     {"Shake", "shake"}) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    // Shows the buttons whose features the host application supports.
    void BindHostFeatures();
    void FitToContent();
    void ShowNoAds();
    void OnClose();
    void OnShare();
    void OnNoAds();
    void OnDeleteAccount();
};

}
