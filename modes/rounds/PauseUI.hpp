#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// The game stands still while this is open.
class PauseUI : public BaseUI {
public:
    PauseUI() { UINode = EUINode::UIPopup; }

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;
};

}
