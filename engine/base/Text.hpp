#pragma once
#include "engine/base/Math.hpp"
#include "engine/base/Value.hpp"
#include <optional>
#include <span>

// Texts are UTF-8. Numbers look the same whatever the system's language: "." as the decimal point, no grouping.
namespace engine {

// Numbers in the general format: 7 significant digits for a float, 15 for a double, "1E+15" and "1E-05" beyond that.
std::string ToText(float number);
std::string ToText(double number);
inline std::string ToText(std::integral auto number) { return std::to_string(number); }

// nullopt if the text isn't such a number, or an integer that doesn't fit. White space around it is ignored.
std::optional<std::int32_t> ParseInt(std::string_view text);
std::optional<std::int64_t> ParseInt64(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);

// Fills in numbered placeholders. Texts ignore the format, and a placeholder without an argument stays as it is.
//
//     Format("{0}:{1:D2}", 3, 7)        "3:07"
//     Format("{0:F1} %", 12.34)         "12.3 %"
//     Format("{{0}} {2}", 1)            "{0} {2}"
//
// Formats: D2 at least two digits, F1 one decimal, X2 hexadecimal, P0 percent, and "0", "0.0", "0.000".
std::string FormatList(std::string_view pattern, std::span<const Value> arguments);
template<class... Args>
std::string Format(std::string_view pattern, const Args&... arguments) {
    return FormatList(pattern, std::initializer_list<Value>{Value(arguments)...});
}
// One value in one of these formats.
std::string FormatNumber(const Value& number, std::string_view format);

// Split keeps empty pieces, so "a,,b" has three and "" has one.
std::vector<std::string> Split(std::string_view text, std::string_view separator);
std::string Join(std::span<const std::string> parts, std::string_view separator);
std::string Replace(std::string_view text, std::string_view what, std::string_view by);
std::string_view Trim(std::string_view text);
// These change ASCII letters only.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);

// Goes through a text character by character; an invalid one reads as U+FFFD.
//
//     for (std::size_t at = 0; at < text.size();) char32_t character = NextCharacter(text, at);
char32_t NextCharacter(std::string_view text, std::size_t& at);
void AppendCharacter(std::string& text, char32_t character);
std::u32string ToCharacters(std::string_view text);
bool IsWhiteSpace(char32_t character);
bool IsNumber(char32_t character);

std::u16string ToUtf16(std::string_view text);

// "#RRGGBB" or "#RRGGBBAA", with or without "#".
std::optional<Color> ParseColor(std::string_view text);

}
