#pragma once
#include "engine/time/Routine.hpp"

namespace Proj_vekt {

// The way into the game, once it is settled whose save counts. Start these on the UpdateManager.

// The first time: the home screen comes up and the picture of the start goes.
engine::Routine EnterGame();
// After each login: the home scene and its soldiers as this player has them.
engine::Routine RefreshAfterLogin();

}
