#include "engine/base/Text.hpp"
#include <algorithm>
#include <charconv>
#include <hb.h>

namespace engine {
namespace {

constexpr char32_t Broken = 0xFFFD;

bool IsTrimmed(char character) { return character == ' ' || (character >= '\t' && character <= '\r'); }

template<class Change>
std::string Changed(std::string_view text, Change change) {
    std::string changed(text);
    std::ranges::transform(changed, changed.begin(), change);
    return changed;
}

}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    for (std::size_t start = 0;;) {
        std::size_t end = separator.empty() ? std::string_view::npos : text.find(separator, start);
        parts.emplace_back(text.substr(start, end - start));
        if (end == std::string_view::npos) return parts;
        start = end + separator.size();
    }
}

std::string Join(std::span<const std::string> parts, std::string_view separator) {
    std::string text;
    for (const std::string& part : parts) {
        if (&part != parts.data()) text += separator;
        text += part;
    }
    return text;
}

std::string Replace(std::string_view text, std::string_view what, std::string_view by) {
    return what.empty() ? std::string(text) : Join(Split(text, what), by);
}

std::string_view Trim(std::string_view text) {
    while (!text.empty() && IsTrimmed(text.front())) text.remove_prefix(1);
    while (!text.empty() && IsTrimmed(text.back())) text.remove_suffix(1);
    return text;
}

std::string ToLower(std::string_view text) {
    return Changed(text, [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 'a' - 'A') : c; });
}
std::string ToUpper(std::string_view text) {
    return Changed(text, [](char c) { return c >= 'a' && c <= 'z' ? static_cast<char>(c + 'A' - 'a') : c; });
}

char32_t NextCharacter(std::string_view text, std::size_t& at) {
    const auto first = static_cast<unsigned char>(text[at++]);
    if (first < 0x80) return first;
    const int following = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    if (first < 0xC2 || first > 0xF4) return Broken;
    char32_t character = first & (0x3F >> following);
    std::size_t end = at;
    for (int i = 0; i < following; ++i) {
        if (end == text.size() || (text[end] & 0xC0) != 0x80) return Broken;
        character = character << 6 | (text[end++] & 0x3F);
    }
    const bool surrogate = character >= 0xD800 && character < 0xE000;
    if (character < smallest[following] || surrogate || character > 0x10FFFF) return Broken;
    at = end;
    return character;
}

void AppendCharacter(std::string& text, char32_t character) {
    if ((character >= 0xD800 && character < 0xE000) || character > 0x10FFFF) character = Broken;
    auto following = [&](int shift) { text += static_cast<char>(0x80 | (character >> shift & 0x3F)); };
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += static_cast<char>(0xC0 | character >> 6);
        following(0);
    } else if (character < 0x10000) {
        text += static_cast<char>(0xE0 | character >> 12);
        following(6);
        following(0);
    } else {
        text += static_cast<char>(0xF0 | character >> 18);
        following(12);
        following(6);
        following(0);
    }
}

std::u32string ToCharacters(std::string_view text) {
    std::u32string characters;
    for (std::size_t at = 0; at < text.size();) characters += NextCharacter(text, at);
    return characters;
}

bool IsWhiteSpace(char32_t c) {
    return c == ' ' || (c >= '\t' && c <= '\r') || c == 0x85 || c == 0xA0 || c == 0x1680 ||
           (c >= 0x2000 && c <= 0x200A) || c == 0x2028 || c == 0x2029 || c == 0x202F || c == 0x205F || c == 0x3000;
}

bool IsNumber(char32_t character) {
    if (character < 0x80) return character >= '0' && character <= '9';
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER:
    case HB_UNICODE_GENERAL_CATEGORY_LETTER_NUMBER:
    case HB_UNICODE_GENERAL_CATEGORY_OTHER_NUMBER: return true;
    default: return false;
    }
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    for (std::size_t at = 0; at < text.size();) {
        char32_t character = NextCharacter(text, at);
        if (character >= 0x10000) {
            units += static_cast<char16_t>(0xD7C0 + (character >> 10));
            character = 0xDC00 | (character & 0x3FF);
        }
        units += static_cast<char16_t>(character);
    }
    return units;
}

std::optional<Color> ParseColor(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 6 && text.size() != 8) return std::nullopt;
    float parts[4] = {0, 0, 0, 1};
    for (std::size_t i = 0; i < text.size(); i += 2) {
        unsigned value = 0;
        const char* end = text.data() + i + 2;
        if (std::from_chars(text.data() + i, end, value, 16).ptr != end) return std::nullopt;
        parts[i / 2] = static_cast<float>(value) / 255;
    }
    return Color{parts[0], parts[1], parts[2], parts[3]};
}

}
