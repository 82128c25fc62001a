#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "game/base/dialogs/SwitchesUI.hpp"
#include "game/base/tables/Constant.hpp"

namespace Proj_vekt::UI::MainMenu {

// Stops a running level while it is open, and leads on, back to the start or home. In any other state it closes at once.
class Proj_tavriPauseUI : public SwitchesUI, public ISysBackKeyHandle {
public:
    Proj_tavriPauseUI()
        : SwitchesUI(EUINode::UIAlert, EUIAnim::Customize, EUIAnim::None, {"btn_sound", "sound"},
                     {"btn_music", "music"}, {"btn_shock", "shock"}) {}
    void OnSysBackkeyClick() override { OnResumeClick(); }

private:
    void InitializeLater() override;
    void OpenLater() override;
    Routine OpenAnimCustomize() override;
    void OnResumeClick();
    void OnAgainClick();
    void OnHomeClick();

    Constant::PlayStateEnum stateBefore = Constant::PlayStateEnum::None;
};

}
