#pragma once
#include "engine/time/Routine.hpp"

namespace Proj_vekt {

// Loads what the game needs at once, tells the loading screen how far it is ("ResourceLoading"), and lets the game's
// music begin.
engine::Routine PreloadAssets();

}
