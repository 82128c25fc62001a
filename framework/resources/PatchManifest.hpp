#pragma once
#include "engine/base/OrderedMap.hpp"
#include <cstdint>
#include <string>
#include <string_view>

namespace GameFramework {

// One bundle of a list.
struct PatchElement {
    std::string EName;          // the name that the game asks for
    std::string ObfuscatorName; // that of the file
    std::string MD5;
    std::uint64_t Size = 0;
    int Version = 0;

    // Its line in the list.
    std::string GetFileString() const;
};

// The list "ABFiles.txt" of a game's bundles. Its first line is "version|data", followed by "|" and further fields when
// the bundles are enciphered; each other line is a bundle: "name|file|MD5|size|version".
class PatchManifest {
public:
    PatchManifest() = default;
    // Raises Error for a list that can't be used.
    explicit PatchManifest(std::string_view text);

    bool IsEncrypAB = false;
    int ResourceVersion = 0;
    std::string ResourceVersionData;
    engine::OrderedMap<std::string, PatchElement> DicPatchInfo;

    const PatchElement* Find(const std::string& bundleName) const { return DicPatchInfo.Find(bundleName); }
    bool ContainsByMD5(const PatchElement& element) const;
    enum class Version { Same = 0, Older = 1, Newer = 2 };
    // What this list has of the bundle, compared with the given one; missing counts as older.
    Version CheckVer(const PatchElement& element) const;
};

}
