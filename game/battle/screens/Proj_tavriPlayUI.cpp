#include "game/battle/screens/Proj_tavriPlayUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void Proj_tavriPlayUI::RefreshDiamondDisplay(const Values& args) {}
Ref<SceneObject> Proj_tavriPlayUI::GetCanvasObj() { return nullptr; }

}
