#pragma once
#include "engine/base/Object.hpp"
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

// How templates are written: one node or component on each line, indented below what it belongs to.
//
//     button.yes sure bottom 0,78 @Stay      # words, in any order
//       Selectable sink=10                   # name=value
namespace content {

// An error in a template, with its place.
struct TemplateError : engine::Error {
    TemplateError(std::filesystem::path file, int line, const std::string& text)
        : Error(text), file(std::move(file)), line(line) {}
    std::filesystem::path file;
    int line;
};

struct Word {
    std::string name; // of "name=value", else empty
    std::string text; // without quotes
    bool quoted = false;
};

struct Line {
    std::filesystem::path file;
    int number = 0;
    std::vector<Word> words;
    std::vector<Line> below;

    [[noreturn]] void Fail(const std::string& text) const { throw TemplateError(file, number, text); }
    // The same error, reported at this line: where a part is used, not where it is written.
    TemplateError Told(const TemplateError& fault) const;
};

std::vector<Line> ReadLines(const std::filesystem::path& file, std::string_view text);

// Splits a text into words, as on a line of a template. Brackets and quotes keep words with spaces together.
std::vector<Word> SplitWords(std::string_view text);

}
