#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// The way from box to box. Nothing opens it yet.
class GrandActivityUI : public BaseUI {
public:
    GrandActivityUI() : BaseUI(EUINode::UIPopup, EUIAnim::FadeIn, EUIAnim::FadeOut) {}
};

}
