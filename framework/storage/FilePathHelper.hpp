#pragma once
#include <optional>
#include <string>

namespace GameFramework {

// Parts of a path. The result is empty if the path has no such part.
struct FilePathHelper {
    using Text = std::optional<std::string>;

    // "a/b/name.ext" gives "ext". The path needs a folder before the name. A name without "." is returned whole or,
    // right below the first folder, from its third character on.
    static Text GetExName(const std::string& path);
    // "name.ext"
    static Text GetFileName(const std::string& path);
    // These two only know "\". GetPackName finds "name" in "a\b\name", GetTableName finds it in "a\b\name.ext".
    static Text GetPackName(const std::string& path);
    static Text GetTableName(const std::string& path);
    // Gives "a/b/name". A path without "." is returned unchanged.
    static std::string RemoveExName(const std::string& path);
};

}
