#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// The map of a level. Whoever it names must exist, and the player needs a tower.
void ImportLevel(Import& import);

}
