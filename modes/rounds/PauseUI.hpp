#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// The game stands still while this is open. It lies above all others: while time stands still, none of them could close.
class PauseUI : public BaseUI, public ISysBackKeyHandle {
public:
    PauseUI() : BaseUI(EUINode::UIMessage) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;
};

}
