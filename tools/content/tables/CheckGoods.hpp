#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// Refuses what the player could get and the game would not know: keys of the store that no product of the main game has,
// and tools that belong to no skill.
void CheckGoods(const fs::path& root, std::vector<Problem>& problems);

}
