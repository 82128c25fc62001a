#include "tools/content/SourceText.hpp"
#include <charconv>

namespace content {

namespace {

bool ParseNumber(std::string_view word, double& number) {
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    return error == std::errc() && end == word.data() + word.size();
}

}

bool Words::NumberComesNext() const {
    double number;
    return !AtEnd() && ParseNumber(words_[next_], number);
}

std::string Words::Text(std::string_view what) {
    if (AtEnd()) Fail(std::string(what) + " is missing at the end of the line");
    return words_[next_++];
}

double Words::Number(std::string_view what) {
    std::string word = Text(what);
    double number;
    if (!ParseNumber(word, number)) Fail("\"" + word + "\" stands where " + std::string(what) + " belongs");
    return number;
}

int Words::Whole(std::string_view what) {
    double number = Number(what);
    if (number != static_cast<int>(number)) Fail(std::string(what) + " is a whole number");
    return static_cast<int>(number);
}

std::vector<double> Words::Numbers() {
    std::vector<double> numbers;
    while (NumberComesNext()) numbers.push_back(Number("a number"));
    return numbers;
}

bool Words::Take(std::string_view word) {
    bool next = Peek() == word && !AtEnd();
    if (next) ++next_;
    return next;
}

void Words::End() {
    if (!AtEnd()) Fail("\"" + words_[next_] + "\" is too much");
}

std::vector<Words> SplitLines(std::string_view text) {
    std::vector<Words> lines;
    std::size_t at = 0;
    for (int line = 1; at < text.size(); ++line) {
        std::vector<std::string> words;
        while (at < text.size() && text[at] != '\n') {
            if (text[at] == '#') {
                at = std::min(text.find('\n', at), text.size());
            } else if (text[at] == '"') {
                std::size_t end = text.find_first_of("\"\n", at + 1);
                if (end == text.npos || text[end] != '"') throw LineError(line, "A closing quote is missing");
                words.emplace_back(text.substr(at + 1, end - at - 1));
                at = end + 1;
            } else if (std::string_view(" \t\r").find(text[at]) != std::string_view::npos) {
                ++at;
            } else {
                std::size_t end = std::min(text.find_first_of(" \t\r\n", at), text.size());
                words.emplace_back(text.substr(at, end - at));
                at = end;
            }
        }
        ++at;
        if (!words.empty()) lines.emplace_back(line, std::move(words));
    }
    return lines;
}

}
