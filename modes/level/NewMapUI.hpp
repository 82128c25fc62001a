#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// Announces a new place. Opened with its id.
class NewMapUI : public BaseUI, public ISysBackKeyHandle {
public:
    NewMapUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn, EUIAnim::FadeOut) {}
    void OnSysBackkeyClick() override { OnClickClose(); }

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void CloseBefore() override;
    void OnClickClose();

    int lightId_ = -1;
};

}
