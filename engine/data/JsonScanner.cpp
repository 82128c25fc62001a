#include "engine/data/JsonScanner.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include <charconv>

namespace engine {

bool JsonScanner::TakeWord(std::string_view word) {
    if (!std::string_view(at_, end_).starts_with(word)) return false;
    at_ += word.size();
    return true;
}

bool JsonScanner::ReadText(std::string& text) {
    if (!Take('"')) return false;
    text.clear();
    for (;;) {
        const char* start = at_;
        while (at_ != end_ && *at_ != '"' && *at_ != '\\') ++at_;
        text.append(start, at_);
        if (at_ == end_) return false;
        if (*at_++ == '"') return true;
        if (!ReadEscape(text)) return false;
    }
}

bool JsonScanner::ReadKey(std::string_view& key) {
    if (!Take('"')) return false;
    const char* start = at_;
    while (at_ != end_ && *at_ != '"' && *at_ != '\\') ++at_;
    if (at_ != end_ && *at_ == '"') {
        key = {start, at_++};
    } else {
        at_ = start - 1;
        if (!ReadText(key_)) return false;
        key = key_;
    }
    return Take(':');
}

bool JsonScanner::ReadEscape(std::string& text) {
    if (at_ == end_) return false;
    switch (char escaped = *at_++) {
    case '"':
    case '\\':
    case '/': text += escaped; return true;
    case 'b': text += '\b'; return true;
    case 'f': text += '\f'; return true;
    case 'n': text += '\n'; return true;
    case 'r': text += '\r'; return true;
    case 't': text += '\t'; return true;
    case 'u': break;
    default: return false;
    }
    std::uint32_t unit = 0, low = 0;
    if (!ReadHex(unit)) return false;
    // Characters beyond U+FFFF are written as a pair of units. One half alone is invalid.
    if (unit >= 0xD800 && unit < 0xDC00 && TakeWord("\\u")) {
        if (!ReadHex(low)) return false;
        bool pair = low >= 0xDC00 && low < 0xE000;
        unit = pair ? 0x10000 + ((unit - 0xD800) << 10) + (low - 0xDC00) : 0xFFFD;
    }
    AppendCharacter(text, unit);
    return true;
}

bool JsonScanner::ReadHex(std::uint32_t& unit) {
    if (end_ - at_ < 4) return false;
    const char* stop = at_ + 4;
    bool whole = std::from_chars(at_, stop, unit, 16).ptr == stop;
    at_ = stop;
    return whole;
}

std::string_view JsonScanner::TakeNumber() {
    const char* start = at_;
    while (at_ != end_ &&
           ((*at_ >= '0' && *at_ <= '9') || *at_ == '-' || *at_ == '.' || *at_ == 'e' || *at_ == 'E' || *at_ == '+'))
        ++at_;
    return {start, at_};
}

bool JsonScanner::Skip() {
    std::string text;
    std::string_view key;
    double number = 0;
    switch (Next()) {
    case '"': return ReadText(text);
    case '{': return ReadItems('{', '}', [&] { return ReadKey(key) && Skip(); });
    case '[': return ReadItems('[', ']', [&] { return Skip(); });
    case 't': return TakeWord("true");
    case 'f': return TakeWord("false");
    case 'n': return TakeWord("null");
    default: return ConvertNumber(TakeNumber(), number);
    }
}

namespace {

template<class N>
bool ConvertWhole(std::string_view token, N& number, std::errc& error) {
    auto result = std::from_chars(token.data(), token.data() + token.size(), number);
    error = result.ec;
    return error != std::errc::invalid_argument && result.ptr == token.data() + token.size();
}

template<class N>
bool ConvertInteger(std::string_view token, N& number) {
    std::errc error{};
    if (ConvertWhole(token, number, error) && error == std::errc()) return true;
    double fraction = 0;
    if (!ConvertNumber(token, fraction)) return false;
    number = Truncate<N>(fraction);
    return true;
}

template<class N>
void WriteFloating(std::string& json, N number) {
    if (!std::isfinite(number) || number == 0) {
        json += '0';
        return;
    }
    char buffer[64];
    N size = std::abs(number);
    bool plain = size >= N(1e-5) && size < N(1e15);
    auto result = plain ? std::to_chars(buffer, std::end(buffer), number, std::chars_format::fixed)
                        : std::to_chars(buffer, std::end(buffer), number, std::chars_format::scientific);
    json.append(buffer, result.ptr);
}

}

bool ConvertNumber(std::string_view token, std::int64_t& number) { return ConvertInteger(token, number); }
bool ConvertNumber(std::string_view token, std::int32_t& number) { return ConvertInteger(token, number); }
bool ConvertNumber(std::string_view token, double& number) {
    std::errc error{};
    if (!ConvertWhole(token, number, error)) return false;
    // from_chars leaves the number alone when it is too large or too small.
    if (error == std::errc::result_out_of_range) number = ParseDouble(token).value_or(0);
    return true;
}
bool ConvertNumber(std::string_view token, float& number) {
    std::errc error{};
    double wide = 0;
    if (ConvertWhole(token, number, error) && error == std::errc()) return true;
    if (!ConvertNumber(token, wide)) return false;
    number = static_cast<float>(wide);
    return true;
}

void WriteJsonText(std::string& json, std::string_view text) {
    json += '"';
    std::size_t written = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        auto character = static_cast<unsigned char>(text[i]);
        if (character >= 0x20 && character != '"' && character != '\\') continue;
        json.append(text, written, i - written);
        written = i + 1;
        switch (character) {
        case '"': json += "\\\""; break;
        case '\\': json += "\\\\"; break;
        case '\n': json += "\\n"; break;
        case '\r': json += "\\r"; break;
        case '\t': json += "\\t"; break;
        case '\b': json += "\\b"; break;
        case '\f': json += "\\f"; break;
        default:
            json += "\\u00";
            json += "0123456789abcdef"[character >> 4];
            json += "0123456789abcdef"[character & 15];
        }
    }
    json.append(text, written);
    json += '"';
}

void WriteJsonNumber(std::string& json, std::int64_t number) {
    char buffer[24];
    json.append(buffer, std::to_chars(buffer, std::end(buffer), number).ptr);
}
void WriteJsonNumber(std::string& json, double number) { WriteFloating(json, number); }
void WriteJsonNumber(std::string& json, float number) { WriteFloating(json, number); }

}
