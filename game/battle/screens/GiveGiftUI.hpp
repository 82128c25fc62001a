#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The present for reaching level 8: a soldier skin, and a second one for a video. It lies over the victory screen and
// closes that, too.
class GiveGiftUI : public BaseUI {
public:
    GiveGiftUI() {
        UINode = EUINode::UIAlert;
        OpenAnim = EUIAnim::Customize;
    }
    void CloseSelf() override;
};

}
