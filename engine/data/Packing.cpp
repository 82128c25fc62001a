#include "engine/data/Packing.hpp"
#include <cstdint>
#include <cstring>
#include <openssl/evp.h>
#include <vector>
#include <zlib.h>

namespace engine {
namespace {

// zlib reads bytes through pointers that are not const.
Bytef* Bytes(std::string_view bytes) { return reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data())); }

constexpr int GzipFormat = 16 + MAX_WBITS;

}

std::string Gzip(std::string_view bytes) {
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipFormat, 8, Z_DEFAULT_STRATEGY);
    std::string packed(deflateBound(&stream, bytes.size()), '\0');
    stream.next_in = Bytes(bytes);
    stream.avail_in = static_cast<uInt>(bytes.size());
    stream.next_out = Bytes(packed);
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<std::string> Gunzip(std::string_view packed, std::size_t limit) {
    z_stream stream{};
    inflateInit2(&stream, GzipFormat);
    stream.next_in = Bytes(packed);
    stream.avail_in = static_cast<uInt>(packed.size());
    std::string bytes;
    char block[16384];
    int state = Z_OK;
    while (state == Z_OK && bytes.size() <= limit) {
        stream.next_out = reinterpret_cast<Bytef*>(block);
        stream.avail_out = sizeof block;
        state = inflate(&stream, Z_NO_FLUSH);
        bytes.append(block, sizeof block - stream.avail_out);
    }
    inflateEnd(&stream);
    if (state != Z_STREAM_END || bytes.size() > limit) return std::nullopt;
    return bytes;
}

std::string ToBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    // Also writes a zero after the text, where a string has one anyway.
    EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    const std::size_t padding = text.size() - std::min(text.find_last_not_of('=') + 1, text.size());
    if (text.size() % 4 != 0 || padding > 2) return std::nullopt;
    std::string bytes(text.size() / 4 * 3, '\0');
    // Smaller if it has skipped white space.
    const int size = EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size()));
    if (size != static_cast<int>(bytes.size())) return std::nullopt;
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string Md5(std::string_view bytes) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr);
    std::string text;
    for (unsigned i = 0; i < size; ++i) {
        text += "0123456789abcdef"[digest[i] >> 4];
        text += "0123456789abcdef"[digest[i] & 15];
    }
    return text;
}

namespace {

using Words = std::vector<std::uint32_t>;

Words ToWords(std::string_view bytes) {
    Words words((bytes.size() + 3) / 4);
    std::memcpy(words.data(), bytes.data(), bytes.size());
    return words;
}

std::string ToBytes(const Words& words) { return {reinterpret_cast<const char*>(words.data()), words.size() * 4}; }

// One step of XXTEA: what to add to word p, given its neighbours y and z and the key.
std::uint32_t Mix(std::uint32_t sum, std::uint32_t y, std::uint32_t z, std::size_t p, const Words& key) {
    return ((z >> 5 ^ y << 2) + (y >> 3 ^ z << 4)) ^ ((sum ^ y) + (key[(p ^ sum >> 2) & 3] ^ z));
}

constexpr std::uint32_t Delta = 0x9E3779B9;

Words KeyWords(std::string_view key) {
    Words words = ToWords(key);
    words.resize(4);
    return words;
}

}

std::string EncryptXxtea(std::string_view bytes, std::string_view key) {
    if (bytes.empty()) return {};
    Words words = ToWords(bytes);
    words.push_back(static_cast<std::uint32_t>(bytes.size()));
    const Words keyWords = KeyWords(key);
    const std::size_t count = words.size();
    std::uint32_t sum = 0;
    for (std::size_t cycle = 6 + 52 / count; cycle > 0; --cycle) {
        sum += Delta;
        std::uint32_t previous = words.back();
        for (std::size_t p = 0; p < count; ++p)
            previous = words[p] += Mix(sum, words[p + 1 < count ? p + 1 : 0], previous, p, keyWords);
    }
    return ToBytes(words);
}

std::optional<std::string> DecryptXxtea(std::string_view bytes, std::string_view key) {
    if (bytes.empty()) return std::string();
    Words words = ToWords(bytes);
    const std::size_t count = words.size();
    if (count < 2 || bytes.size() % 4 != 0) return std::nullopt;
    const Words keyWords = KeyWords(key);
    for (auto sum = static_cast<std::uint32_t>((6 + 52 / count) * Delta); sum != 0; sum -= Delta) {
        std::uint32_t next = words.front();
        for (std::size_t p = count; p-- > 0;)
            next = words[p] -= Mix(sum, next, words[p > 0 ? p - 1 : count - 1], p, keyWords);
    }
    const std::size_t size = words.back();
    // The last word is the length; anything else there means a wrong key or damaged data.
    if (size > (count - 1) * 4 || size + 4 <= (count - 1) * 4) return std::nullopt;
    return ToBytes(words).substr(0, size);
}

}
