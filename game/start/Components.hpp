#pragma once

namespace Proj_vekt {

// Registers the components and screens of the launcher and the main game, so that scenes, templates and lookups by name
// can find them.
void RegisterGameClasses();

}
