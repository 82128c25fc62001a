#pragma once

namespace Proj_vekt {

// Makes the launcher's and the main game's components and screens known, for scenes, templates and opening by name.
void RegisterGameClasses();

}
