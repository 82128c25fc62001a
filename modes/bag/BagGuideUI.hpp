#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// A few pictures that tell what the bag is for. The bag opens when they are closed.
class BagGuideUI : public BaseUI {
public:
    BagGuideUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::ScaleIn;
    }
};

}
