#include "game/battle/screens/SkillUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void SkillUI::Refresh() {}

}
