#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// The game is paused while this is open. It is on top, because no other screen can close while time stands still.
class PauseUI : public BaseUI, public ISysBackKeyHandle {
public:
    PauseUI() : BaseUI(EUINode::UIMessage) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;
};

}
