#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class PauseUI : public BaseUI {
public:
    PauseUI() {
        UINode = EUINode::UIPopup;
    }
};

}
