#pragma once

namespace Proj_morlu {

// Adds this game's commands for testers to the debugger.
void RegisterDebugCommands();

}
