#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class NewCharacterUI : public BaseUI {
public:
    NewCharacterUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::FadeIn;
    }
};

}
