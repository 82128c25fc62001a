#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The heroes in a row, and below them the skill, the army and the building of the one who was chosen.
class HerosDetailUI : public BaseUI {};

}
