#pragma once
#include "framework/ui/SecondaryPopupControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Covers all screens below the alert layer.
class GuidanceMaskUI : public BaseUI, public SecondryPopupAttribute {
public:
    GuidanceMaskUI() : BaseUI(EUINode::UIAlert) {}
};

}
