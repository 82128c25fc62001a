#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/home/shop/store/SkillPackItem.hpp"

namespace Proj_vekt::UI::MainMenu {

// The shop's skills on a page of their own. The page starts to the right of the screen; the caller slides it in.
class MainTabItemUI : public BaseUI {
public:
    MainTabItemUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}

private:
    void InitializeComponent() override;
    std::vector<Own<SkillPackItem>> skills_;
};

}
