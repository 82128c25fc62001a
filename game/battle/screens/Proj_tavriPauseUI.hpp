#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/tables/Constant.hpp"

namespace Proj_vekt::UI::MainMenu {

// Stops a running level while it is open, and leads on, back to the start or home. In any other state it closes at once.
class Proj_tavriPauseUI : public BaseUI, public ISysBackKeyHandle {
public:
    Proj_tavriPauseUI() {
        UINode = EUINode::UIAlert;
        OpenAnim = EUIAnim::Customize;
    }
    void OnSysBackkeyClick() override { OnResumeClick(); }

private:
    void InitializeLater() override;
    void OpenLater() override;
    Routine OpenAnimCustomize() override;
    void OnResumeClick();
    void OnAgainClick();
    void OnHomeClick();
    void OnSoundClick();
    void OnMusicClick();
    void OnShockClick();
    void ShowSwitches();

    Constant::PlayStateEnum stateBefore = Constant::PlayStateEnum::None;
};

}
