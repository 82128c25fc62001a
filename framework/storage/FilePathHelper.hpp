#pragma once
#include <optional>
#include <string>

namespace GameFramework {

// Parts of a path. None when the path has no such part.
struct FilePathHelper {
    using Text = std::optional<std::string>;

    // "a/b/name.ext" gives "ext". Needs a folder before the name. A name without "." answers itself, or right below the
    // first folder its characters from the third on.
    static Text GetExName(const std::string& path);
    // "name.ext"
    static Text GetFileName(const std::string& path);
    // These two know "\" only: "a\b\name" gives "name", and so does "a\b\name.ext" for GetTableName.
    static Text GetPackName(const std::string& path);
    static Text GetTableName(const std::string& path);
    // "a/b/name"; a path without "." comes back whole.
    static std::string RemoveExName(const std::string& path);
};

}
