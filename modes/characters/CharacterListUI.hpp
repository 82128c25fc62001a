#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class CharacterListUI : public BaseUI {
public:
    CharacterListUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::FadeIn;
        CloseAnim = EUIAnim::ScaleOut;
    }
};

}
