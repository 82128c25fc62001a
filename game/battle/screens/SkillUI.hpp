#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/battle/screens/SkillItem.hpp"

namespace Proj_vekt::UI::MainMenu {

// The skill bar: the player's commander and a cell for each of his skills, which it hands to SkillControl.
class SkillUI : public BaseUI {
public:
    SkillUI() {
        UINode = EUINode::UIWindow;
        OpenAnim = EUIAnim::FadeIn;
        CloseAnim = EUIAnim::FadeOut;
    }
    void Refresh() override;
};

}
