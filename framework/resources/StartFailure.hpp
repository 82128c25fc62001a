#pragma once
#include <string>

namespace GameFramework {

// For errors that keep the game from starting. Tells the player and, if there is no window, quits with an error.
void FailStart(const std::string& why);

}
