#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// The map of a level. Everything that it names must exist, and the player needs a tower.
void ImportLevel(Import& import);

}
