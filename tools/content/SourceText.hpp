#pragma once
#include "engine/base/LineReader.hpp"
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// Recipes for models, sprites, music and sounds are lines of words:
//
//     part head of body at 0 4.4 0      # a comment
//       ball 3.9 3.8 3.9  skin sides 10
//
// Words are separated by spaces; a word in double quotes may contain some. Empty lines are ignored.
namespace content {

using engine::LineError;

// Reads the words of one line from left to right. Throws LineError if a word doesn't fit.
class Words {
public:
    Words(int line, std::vector<std::string> words) : line(line), words_(std::move(words)) {}

    int line;
    const std::vector<std::string>& All() const { return words_; }

    bool AtEnd() const { return next_ == words_.size(); }
    // The next word without taking it; empty at the end.
    std::string_view Peek() const { return AtEnd() ? std::string_view() : words_[next_]; }
    bool NumberComesNext() const;

    // "what" is what the error message asks for if the next word is missing or not a number: "a colour".
    std::string Text(std::string_view what);
    double Number(std::string_view what);
    int Whole(std::string_view what);
    // All numbers up to the next word.
    std::vector<double> Numbers();
    // Takes the word if it comes next.
    bool Take(std::string_view word);
    void End();

    [[noreturn]] void Fail(const std::string& text) const { throw LineError(line, text); }
    // Throws LineError, which lists what is allowed.
    template<class Map>
    [[noreturn]] void FailUnknown(std::string_view what, std::string_view word, const Map& allowed) const {
        std::string text = "\"" + std::string(word) + "\" is no " + std::string(what) + "; allowed:";
        for (const auto& [name, unused] : allowed) text += " " + std::string(name);
        Fail(text);
    }

private:
    std::vector<std::string> words_;
    std::size_t next_ = 0;
};

std::vector<Words> SplitLines(std::string_view text);

// Words that may follow in any order, each with a function that reads its values: "at 0 1 0 sides 12".
template<class T>
using Options = std::map<std::string_view, std::function<void(T&, Words&)>>;

template<class T>
void ReadOptions(T& target, Words& words, const Options<T>& options) {
    while (!words.AtEnd()) {
        std::string name = words.Text("an option");
        auto option = options.find(name);
        if (option == options.end()) words.FailUnknown("option here", name, options);
        option->second(target, words);
    }
}

}
