#pragma once
#include "tools/content/Project.hpp"
#include <set>

namespace content {

// A finished bundle file.
struct BuiltBundle {
    std::string name, game; // if `game` is empty, all games get it
    fs::path file;
    std::string signature, md5;
    std::set<std::string> uses; // other bundles
    bool isPlainFile = false;   // not a bundle: it keeps its name and is never enciphered
    bool ifUsed = false;        // only games whose other bundles use it get it
};

// Writes the folder that the program ships with: the built-in resources, and for each game its bundles, the list of
// them, "ABFiles.txt", which is always enciphered, and a bundle with their dependencies. With `encipher`, the names are
// unreadable, too, and each bundle starts with a header of 512 bytes.
void WriteStreamingFolder(const fs::path& folder, const fs::path& root, int version,
                          std::span<const BuiltBundle> bundles, bool encipher);

}
