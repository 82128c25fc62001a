#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The settings of the home screen. Each switch counts at once.
class Proj_tavriStartSetupUI : public BaseUI, public ISysBackKeyHandle {
public:
    Proj_tavriStartSetupUI() {
        UINode = EUINode::UITip;
        OpenAnim = EUIAnim::FadeIn;
        CloseAnim = EUIAnim::FadeOut;
    }
    void OnSysBackkeyClick() override { CloseSelf(); }

private:
    void InitializeComponent() override;
    void OpenLater() override;
    // Buttons whose features the host application has.
    void BindHostFeatures();
    void FitToContent();
    void ShowSwitches();
    void OnClose();
    void OnSound();
    void OnMusic();
    void OnShake();
    void OnShare();
    void OnNoAds();
};

}
