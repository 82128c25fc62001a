#pragma once
#include "engine/base/Text.hpp"

namespace engine {

// A mistake in a text written by hand.
struct LineError : Error {
    LineError(int line, const std::string& text) : Error(text), line(line) {}
    int line;
};

// Reads a small text format line by line, skipping empty lines and comments, which begin with "#". If `read` throws an
// Error, it becomes a LineError.
template<class Read>
void ForEachLine(std::string_view text, const Read& read) {
    int number = 0;
    for (const std::string& line : Split(text, "\n")) {
        ++number;
        const std::string_view content = Trim(line);
        if (content.empty() || content.starts_with('#')) continue;
        try {
            read(content);
        } catch (const Error& error) {
            throw LineError(number, error.what());
        }
    }
}

// Removes the first word from the line and returns it.
inline std::string NextWord(std::string_view& line) {
    line = Trim(line);
    const std::size_t end = std::min(line.find(' '), line.size());
    const std::string word(line.substr(0, end));
    line = Trim(line.substr(end));
    return word;
}

inline double ToNumber(std::string_view word) {
    if (const std::optional<double> number = ParseDouble(word)) return *number;
    throw Error("\"" + std::string(word) + "\" should be a number");
}

// The enumeration's value with this name.
template<class E>
E ToEnum(std::string_view word) {
    std::string known;
    for (const TypeInfo::EnumValue& value : TypeOf<E>().values) {
        if (value.name == word) return static_cast<E>(value.value);
        known += (known.empty() ? "" : ", ") + std::string(value.name);
    }
    throw Error("\"" + std::string(word) + "\" is none of " + known);
}

}
