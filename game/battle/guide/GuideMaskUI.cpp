#include "game/battle/guide/GuideMaskUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void GuideMaskUI::SetHoleRect(Ref<SceneObject> target, int mode) {}
void GuideMaskUI::InitializeLater() {}

}
