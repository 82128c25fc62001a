#pragma once
#include "engine/base/Value.hpp"
#include <optional>

namespace GameFramework {

using engine::Values;

// Small operations on texts. No value means that there is no result, which is not the same as an empty text. Patterns
// are regular expressions with lookahead but no lookbehind.
struct StringTools {
    using Text = std::optional<std::string>;
    using Texts = std::optional<std::vector<std::string>>;

    // Replaces backslashes with "/".
    static std::string ChangePathFormat(std::string path);

    static Text GetFirstMatch(const std::string& text, const std::string& pattern);
    static Texts GetAllMatchs(const std::string& text, const std::string& pattern);
    // An empty replacement gives no result.
    static Text Replace(const std::string& text, const std::string& pattern, const std::string& replacement);
    static Texts Split(const std::string& text, const std::string& pattern);
    static Texts SplitStr(const std::string& text, char separator);
    static Text RemoveReturn(const std::string& text);

    // What follows the last ".", or no result if nothing does.
    static Text GetExName(const std::string& text);
    // What comes before the last ".", or the whole text.
    static std::string RemoveExName(const std::string& text);
    // "12", "-3.5", "1."
    static bool IsNumber(std::string_view text);

    // Fills "{0}", "{1}" and so on, with as many arguments as the text has places.
    static std::string Format(std::string text, const Values& args);
    // The text before the n-th such character, counted from 0, or before the last one if there are fewer.
    static std::string SubstringIndexOf(const std::string& text, char character, int n);
    // Compares two releases: whether a is the newer version. "1.2.10" is newer than "1.2.9", and anything is newer than
    // "". Throws Error if a part isn't a number.
    static bool isNeedUpdata(const std::string& a, const std::string& b);

    // The characters' UTF-16 codes, later ones in the higher bits.
    static int String2Unicode(std::string_view text);
    static std::vector<int> String2Unicodes(std::string_view text);
};

}
