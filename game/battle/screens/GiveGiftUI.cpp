#include "game/battle/screens/GiveGiftUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void GiveGiftUI::CloseSelf() { BaseUI::CloseSelf(); }

}
