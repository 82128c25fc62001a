#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class VictoryUI : public BaseUI {
public:
    VictoryUI() {
        UINode = EUINode::UIPopup;
        OpenAnim = EUIAnim::FadeIn;
        CloseAnim = EUIAnim::FadeOut;
    }
};

}
