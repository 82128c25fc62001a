#pragma once

namespace Proj_morlu {

// Hands this game's commands for testers to the debugger.
void RegisterDebugCommands();

}
