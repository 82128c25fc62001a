#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class SkinUI : public BaseUI {
public:
    SkinUI() {
        UINode = EUINode::UIAlert;
    }
};

}
