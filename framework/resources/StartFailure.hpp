#pragma once
#include <string>

namespace GameFramework {

// The game can't start without this: tells the player, and ends a run that has no screen with an error.
void FailStart(const std::string& why);

}
