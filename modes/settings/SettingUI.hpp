#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

class SettingUI : public BaseUI {
public:
    SettingUI() {
        UINode = EUINode::UIStory;
        OpenAnim = EUIAnim::FadeIn;
        CloseAnim = EUIAnim::FadeOut;
    }
};

}
