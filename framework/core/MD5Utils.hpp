#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace GameFramework {

// Digests, as 32 lower-case hexadecimal digits. They tell whether saved data has changed or a file arrived complete.
struct MD5Utils {
    static std::string MD5(std::string_view text);
    // Throws FileError if the file can't be read.
    static std::string MD5File(const std::string& path, std::int64_t& size);
};

}
