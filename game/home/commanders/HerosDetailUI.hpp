#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The heroes in a row, and below them the selected hero's skill, army and building.
class HerosDetailUI : public BaseUI {};

}
