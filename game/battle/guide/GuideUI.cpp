#include "game/battle/guide/GuideUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void GuideUI::ShowUI() {}
void GuideUI::OnOKBtn() {}

}
