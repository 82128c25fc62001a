#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// Reports what the player could pay for and not get: products that the host's list lacks or mixes up, and keys there
// that no product of the main game has; goods without a row; tools that belong to no skill, and skins that nobody can
// wear.
void CheckGoods(const fs::path& root, std::vector<Problem>& problems);

}
