#pragma once
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// A page that nothing stands on yet.
class UnknownTabUI : public BaseUI {};

}
