#pragma once
#include "tools/content/Project.hpp"
#include <set>

namespace content {

// A finished bundle file.
struct BuiltBundle {
    std::string name, game; // no game: all have it
    fs::path file;
    std::string signature, md5;
    std::set<std::string> uses; // other bundles
    bool isPlainFile = false;   // no bundle: it keeps its name and is never enciphered
    bool ifUsed = false;        // only games whose other bundles use it have it
};

// Writes the folder that the program ships with: the built-in resources, and for each game its bundles, their list
// "ABFiles.txt", which is always unreadable, and the bundle that tells their dependencies. Enciphered, names are unreadable
// too and each bundle stands behind a header of 512 bytes.
void WriteStreamingFolder(const fs::path& folder, const fs::path& root, int version,
                          std::span<const BuiltBundle> bundles, bool encipher);

}
