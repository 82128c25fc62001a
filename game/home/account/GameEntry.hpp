#pragma once
#include "engine/time/Routine.hpp"

namespace Proj_vekt {

// The way into the game, once it is settled whose save counts. Start these on the UpdateManager.

// The first time: the home screen comes up and the picture of the start goes.
engine::Routine EnterGame();
// After each login: what depends on whose save counts.
engine::Routine RefreshAfterLogin();

// The home scene and its soldiers as the player's save has them.
void ShowChosenSkins();

}
