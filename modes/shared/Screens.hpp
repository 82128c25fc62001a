#pragma once
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/UIModule.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu {

inline UIModule& Screens() { return GameFrameEntry::GetModule<UIModule>(); }

}
