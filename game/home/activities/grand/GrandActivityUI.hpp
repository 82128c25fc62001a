#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// The path from box to box. Nothing opens this screen yet.
class GrandActivityUI : public BaseUI {
public:
    GrandActivityUI() : BaseUI(EUINode::UIPopup, EUIAnim::FadeIn, EUIAnim::FadeOut) {}
};

}
