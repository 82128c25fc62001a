#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class SupplyUI : public BaseUI {
public:
    SupplyUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::ScaleIn;
        CloseAnim = EUIAnim::FadeOut;
    }
};

}
