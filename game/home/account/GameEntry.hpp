#pragma once
#include "engine/time/Routine.hpp"

namespace Proj_vekt {

// These routines enter the game once it is clear which save counts. Start them on the UpdateManager.

// Runs once: opens the home screen and closes the loading screen.
engine::Routine EnterGame();
// Runs after each login: refreshes everything that depends on the save.
engine::Routine RefreshAfterLogin();

// Applies the scene and soldier skins from the player's save to the home screen.
void ShowChosenSkins();

}
