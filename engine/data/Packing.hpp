#pragma once
#include <optional>
#include <string>
#include <string_view>

// Ways to pack, encode and encrypt bytes. Damaged input gives nullopt.
namespace engine {

std::string Gzip(std::string_view bytes);
// Also gives nullopt if the result exceeds the limit, so that a small text can't fill the memory.
std::optional<std::string> Gunzip(std::string_view packed, std::size_t limit = 256 << 20);

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);

// 32 lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);

// The XXTEA block cipher, applied to the bytes and their length. Only the first 16 bytes of the key count.
std::string EncryptXxtea(std::string_view bytes, std::string_view key);
std::optional<std::string> DecryptXxtea(std::string_view bytes, std::string_view key);

}
