#pragma once
#include "tools/content/Importer.hpp"

namespace content {

// Refuses tasks and achievements that count what nobody counts, or bring what doesn't exist, and groups that draw more
// tasks than they have.
void CheckTasks(const fs::path& root, std::vector<Problem>& problems);

}
