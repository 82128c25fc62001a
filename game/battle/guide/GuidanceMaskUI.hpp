#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Covers all screens below the alert layer.
class GuidanceMaskUI : public BaseUI {
public:
    GuidanceMaskUI() { UINode = EUINode::UIAlert; }
};

}
