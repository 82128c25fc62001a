#pragma once

namespace Proj_morlu {

// Makes the components, screens and data managers of the second game known.
void RegisterModeClasses();

}
