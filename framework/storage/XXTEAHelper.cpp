#include "framework/storage/XXTEAHelper.hpp"
#include "engine/base/Object.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Packing.hpp"

namespace GameFramework {
namespace {

// Existing players' files depend on the key being little-endian UTF-16.
std::string KeyBytes(std::string_view key) {
    std::string bytes;
    for (char16_t unit : engine::ToUtf16(key)) {
        bytes += static_cast<char>(unit & 0xFF);
        bytes += static_cast<char>(unit >> 8);
    }
    return bytes;
}

}

std::string XXTEAHelper::Encrypt(std::string_view bytes, std::string_view key) {
    return engine::EncryptXxtea(bytes, KeyBytes(key));
}

std::string XXTEAHelper::Decrypt(std::string_view bytes, std::string_view key) {
    if (auto plain = engine::DecryptXxtea(bytes, KeyBytes(key))) return *std::move(plain);
    throw engine::Error("The data is damaged or was enciphered with another key");
}

}
