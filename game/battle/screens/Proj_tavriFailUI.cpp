#include "game/battle/screens/Proj_tavriFailUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void Proj_tavriFailUI::InitializeLater() {}
void Proj_tavriFailUI::OpenLater() {}
void Proj_tavriFailUI::OnAgainClick() {}
void Proj_tavriFailUI::OnUpgradeClick() {}

}
