#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "game/base/dialogs/SwitchesUI.hpp"
#include "game/base/tables/Constant.hpp"

namespace Proj_vekt::UI::MainMenu {

// Pauses a running level while it is open. From here the player goes on, starts again or goes home. In any other state
// it closes immediately.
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
