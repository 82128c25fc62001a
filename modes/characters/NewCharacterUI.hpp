#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// Introduces a creature that the player has for the first time; a tap sends its card into the book of creatures. Opened
// with its id.
class NewCharacterUI : public BaseUI, public ISysBackKeyHandle {
public:
    NewCharacterUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}
    void OnSysBackkeyClick() override { FlyToListButton(); }

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void CloseBefore() override;
    void FlyToListButton();

    int lightId_ = -1;
};

}
