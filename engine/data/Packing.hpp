#pragma once
#include <optional>
#include <string>
#include <string_view>

// Bytes in other clothes. What cannot be undone, because the input is damaged, gives none.
namespace engine {

std::string Gzip(std::string_view bytes);
// None too when more than the limit comes out, so that a small text cannot fill the memory.
std::optional<std::string> Gunzip(std::string_view packed, std::size_t limit = 256 << 20);

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);

// 32 lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);

// The XXTEA block cipher over the bytes and their length. Up to 16 bytes of the key count.
std::string EncryptXxtea(std::string_view bytes, std::string_view key);
std::optional<std::string> DecryptXxtea(std::string_view bytes, std::string_view key);

}
