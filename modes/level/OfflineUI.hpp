#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class OfflineUI : public BaseUI {
public:
    OfflineUI() {
        UINode = EUINode::UIPopup;
        OpenAnim = EUIAnim::ScaleIn;
        CloseAnim = EUIAnim::FadeOut;
    }
};

}
