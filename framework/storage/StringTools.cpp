#include "framework/storage/StringTools.hpp"
#include "engine/base/Text.hpp"
#include <regex>

namespace GameFramework {
namespace {

StringTools::Text NotEmpty(std::string text) {
    return text.empty() ? std::nullopt : StringTools::Text(std::move(text));
}

int VersionPart(const std::vector<std::string>& version, std::size_t index) {
    if (index >= version.size()) return 0;
    if (auto number = engine::ParseInt(version[index])) return *number;
    throw engine::Error("\"" + version[index] + "\" is no part of a version");
}

}

std::string StringTools::ChangePathFormat(std::string path) {
    std::replace(path.begin(), path.end(), '\\', '/');
    return path;
}

StringTools::Text StringTools::GetFirstMatch(const std::string& text, const std::string& pattern) {
    std::smatch match;
    if (text.empty() || pattern.empty() || !std::regex_search(text, match, std::regex(pattern))) return std::nullopt;
    return NotEmpty(match.str());
}

StringTools::Texts StringTools::GetAllMatchs(const std::string& text, const std::string& pattern) {
    if (text.empty() || pattern.empty()) return std::nullopt;
    std::regex expression(pattern);
    std::vector<std::string> matches(std::sregex_token_iterator(text.begin(), text.end(), expression), {});
    return matches.empty() ? std::nullopt : Texts(std::move(matches));
}

StringTools::Text StringTools::Replace(const std::string& text, const std::string& pattern,
                                       const std::string& replacement) {
    if (text.empty() || pattern.empty() || replacement.empty()) return std::nullopt;
    return std::regex_replace(text, std::regex(pattern), replacement);
}

StringTools::Texts StringTools::Split(const std::string& text, const std::string& pattern) {
    if (text.empty() || pattern.empty()) return std::nullopt;
    std::vector<std::string> parts;
    std::size_t start = 0;
    std::regex expression(pattern);
    for (std::sregex_iterator separator(text.begin(), text.end(), expression), end; separator != end; ++separator) {
        auto position = static_cast<std::size_t>(separator->position());
        parts.push_back(text.substr(start, position - start));
        start = position + static_cast<std::size_t>(separator->length());
    }
    parts.push_back(text.substr(start));
    return parts;
}

StringTools::Texts StringTools::SplitStr(const std::string& text, char separator) {
    if (text.empty()) return std::nullopt;
    return engine::Split(text, {&separator, 1});
}

StringTools::Text StringTools::RemoveReturn(const std::string& text) {
    if (text.empty()) return std::nullopt;
    std::string joined = text;
    std::erase_if(joined, [](char c) { return c == '\r' || c == '\n'; });
    return joined;
}

StringTools::Text StringTools::GetExName(const std::string& text) {
    std::size_t point = text.rfind('.');
    return point == text.npos ? std::nullopt : NotEmpty(text.substr(point + 1));
}

std::string StringTools::RemoveExName(const std::string& text) {
    std::size_t point = text.rfind('.');
    return point == text.npos || point == 0 ? text : text.substr(0, point);
}

bool StringTools::IsNumber(std::string_view text) {
    if (text.starts_with('-')) text.remove_prefix(1);
    std::size_t digits = std::min(text.find_first_not_of("0123456789"), text.size());
    std::string_view rest = text.substr(digits);
    return digits > 0 && (rest.empty() || (rest[0] == '.' && rest.find_first_not_of("0123456789", 1) == text.npos));
}

std::string StringTools::Format(std::string text, const Values& args) {
    auto places = GetAllMatchs(text, "\\{[0-9]+\\}");
    std::size_t count = places ? std::min(places->size(), args.size()) : 0;
    for (std::size_t i = 0; i < count; ++i)
        text = engine::Replace(text, "{" + std::to_string(i) + "}", args[i].ToText());
    return text;
}

std::string StringTools::SubstringIndexOf(const std::string& text, char character, int n) {
    if (n < 0) return text;
    std::size_t last = text.npos;
    for (std::size_t at = text.find(character); at != text.npos && n-- >= 0; at = text.find(character, at + 1))
        last = at;
    return text.substr(0, last);
}

bool StringTools::isNeedUpdata(const std::string& a, const std::string& b) {
    if (b.empty()) return true;
    auto left = engine::Split(a, "."), right = engine::Split(b, ".");
    for (std::size_t i = 0; i < std::max(left.size(), right.size()); ++i) {
        int x = VersionPart(left, i), y = VersionPart(right, i);
        if (x != y) return x > y;
    }
    return false;
}

int StringTools::String2Unicode(std::string_view text) {
    std::uint32_t sum = 0;
    int shift = 0;
    for (char16_t unit : engine::ToUtf16(text)) {
        if (shift < 32) sum += static_cast<std::uint32_t>(unit) << shift;
        shift += 16;
    }
    return static_cast<int>(sum);
}

std::vector<int> StringTools::String2Unicodes(std::string_view text) {
    std::u16string units = engine::ToUtf16(text);
    return {units.begin(), units.end()};
}

}
