#pragma once
#include "engine/base/OrderedMap.hpp"
#include <cstdint>
#include <string>
#include <string_view>

namespace GameFramework {

// One bundle in the list.
struct PatchElement {
    std::string EName;          // the name by which the game requests it
    std::string ObfuscatorName; // the name of its file
    std::string MD5;
    std::uint64_t Size = 0;
    int Version = 0;

    // Its line in the list.
    std::string GetFileString() const;
};

// The list "ABFiles.txt" of a game's bundles. Its first line is "version|data", followed by "|" and further fields if
// the bundles are encrypted. Each other line is a bundle: "name|file|MD5|size|version".
class PatchManifest {
public:
    PatchManifest() = default;
    // Throws Error if the list can't be used.
    explicit PatchManifest(std::string_view text);

    bool IsEncrypAB = false;
    int ResourceVersion = 0;
    std::string ResourceVersionData;
    engine::OrderedMap<std::string, PatchElement> DicPatchInfo;

    const PatchElement* Find(const std::string& bundleName) const { return DicPatchInfo.Find(bundleName); }
    bool ContainsByMD5(const PatchElement& element) const;
    enum class Version { Same = 0, Older = 1, Newer = 2 };
    // How this list's version of the bundle compares to the given one. A missing bundle counts as older.
    Version CheckVer(const PatchElement& element) const;
};

}
