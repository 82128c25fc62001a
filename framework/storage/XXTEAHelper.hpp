#pragma once
#include <string>
#include <string_view>

namespace GameFramework {

// The cipher of files that the player should not edit. The key is a text of up to 8 characters; further ones don't count.
struct XXTEAHelper {
    static std::string Encrypt(std::string_view bytes, std::string_view key);
    // Raises Error for bytes that were not enciphered with this key, as far as that shows.
    static std::string Decrypt(std::string_view bytes, std::string_view key);
};

}
