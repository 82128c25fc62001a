#pragma once

namespace Proj_morlu {

// Registers the components, screens and data managers of the second game.
void RegisterModeClasses();

}
