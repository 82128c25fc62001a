#pragma once
#include <string>
#include <string_view>

namespace GameFramework {

// The cipher for files that players shouldn't edit. The key is a text; only its first 8 characters count.
struct XXTEAHelper {
    static std::string Encrypt(std::string_view bytes, std::string_view key);
    // Throws Error if the bytes were evidently not encrypted with this key.
    static std::string Decrypt(std::string_view bytes, std::string_view key);
};

}
