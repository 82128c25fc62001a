#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace GameFramework {

// Digests tell whether saved data has changed and whether a file arrived whole: 32 lower-case hexadecimal digits.
struct MD5Utils {
    static std::string MD5(std::string_view text);
    // Raises FileError for a file that can't be read.
    static std::string MD5File(const std::string& path, std::int64_t& size);
};

}
