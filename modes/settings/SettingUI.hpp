#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// Vibration, sound, and buttons for the phone's own pages, if it has them.
class SettingUI : public BaseUI, public ISysBackKeyHandle {
public:
    SettingUI() : BaseUI(EUINode::UIStory, EUIAnim::FadeIn, EUIAnim::FadeOut) {}
    void Refresh() override;

private:
    void InitializeComponent() override;
    void OnDispose() override;
    void OnClickClose();
    void ToggleVibration();
    void ToggleAudio();
};

}
