#include "game/battle/screens/Proj_tavriOverUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void Proj_tavriOverUI::FlySpecialAward(int itemId, int count) {}
void Proj_tavriOverUI::CloseSelf() { BaseUI::CloseSelf(); }

}
