#pragma once
#include "tools/content/Importer.hpp"

namespace content {

struct BuildSettings {
    fs::path root;         // of the repository
    fs::path output;       // "streaming" below it is what the program ships with; the rest is kept for the next build
    bool encipher = false; // as for release builds
};

// Builds what has changed. Returns the problems; if there are any, the previous build stays as it is.
std::vector<Problem> BuildContent(const BuildSettings& settings);

}
