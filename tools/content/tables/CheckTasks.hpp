#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// Reports tasks and achievements that wait for a counter that no code counts, or give a reward that doesn't exist, and
// groups that draw more tasks than they have.
void CheckTasks(const fs::path& root, std::vector<Problem>& problems);

}
