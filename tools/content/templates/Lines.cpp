#include "tools/content/templates/Lines.hpp"
#include <algorithm>
#include <utility>

namespace content {
namespace {

// Splits a text into words; brackets may contain several lines.
class Scanner {
public:
    Scanner(const std::filesystem::path& file, std::string_view text) : file_(file), text_(text) {}

    bool AtEnd() const { return at_ >= text_.size(); }
    int LineNumber() const { return line_; }

    int Indentation() {
        std::size_t from = at_;
        while (!AtEnd() && text_[at_] == ' ') ++at_;
        if (!AtEnd() && text_[at_] == '\t') Fail("indent with blanks, not with tabs");
        return static_cast<int>(at_ - from);
    }

    // Up to the end of the line.
    std::vector<Word> Words() {
        std::vector<Word> words;
        while (!AtEnd() && text_[at_] != '\n') {
            if (text_[at_] == ' ' || text_[at_] == '\r')
                ++at_;
            else if (text_[at_] == '#')
                at_ = std::min(text_.find('\n', at_), text_.size());
            else
                words.push_back(NextWord());
        }
        if (!AtEnd()) Next();
        return words;
    }

private:
    [[noreturn]] void Fail(const std::string& text) const { throw TemplateError(file_, line_, text); }

    char Next() {
        if (text_[at_] == '\n') ++line_;
        return text_[at_++];
    }

    Word NextWord() {
        Word word;
        std::string closing;
        for (bool first = true; !AtEnd(); first = false) {
            char next = text_[at_];
            if (closing.empty() && (next == ' ' || next == '\n' || next == '\r')) break;
            if (next == '"') {
                std::string quote = Quote();
                // Inside brackets quotes are kept, for whoever reads the content.
                if (!closing.empty())
                    word.text += '"' + quote + '"';
                else
                    word.text += Unescape(quote);
                word.quoted = closing.empty();
                continue;
            }
            if (next == '[' || next == '(') closing += next == '[' ? ']' : ')';
            if (!closing.empty() && next == closing.back()) closing.pop_back();
            if (next == '=' && closing.empty() && word.name.empty() && !first && !word.quoted && IsName(word.text)) {
                word.name = std::exchange(word.text, "");
                ++at_;
                continue;
            }
            word.text += Next() == '\n' ? ' ' : next;
        }
        if (!closing.empty()) Fail(std::string("\"") + closing.back() + "\" is missing");
        return word;
    }

    static bool IsName(std::string_view text) {
        return std::ranges::all_of(text, [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '.'; });
    }

    std::string Quote() {
        std::size_t from = ++at_;
        while (!AtEnd() && text_[at_] != '"' && text_[at_] != '\n') at_ += text_[at_] == '\\' ? 2 : 1;
        if (AtEnd() || text_[at_] != '"') Fail("a closing quote is missing");
        return std::string(text_.substr(from, at_++ - from));
    }
    static std::string Unescape(std::string_view quote) {
        std::string text;
        for (std::size_t i = 0; i < quote.size(); ++i) {
            if (quote[i] == '\\' && i + 1 < quote.size())
                text += quote[++i] == 'n' ? '\n' : quote[i];
            else
                text += quote[i];
        }
        return text;
    }

    const std::filesystem::path& file_;
    std::string_view text_;
    std::size_t at_ = 0;
    int line_ = 1;
};

}

TemplateError Line::Told(const TemplateError& fault) const {
    if (fault.file == file) return fault;
    std::string place = fault.file.filename().string() + ":" + std::to_string(fault.line);
    return {file, number, std::string(fault.what()) + " (" + place + ")"};
}

std::vector<Line> ReadLines(const std::filesystem::path& file, std::string_view text) {
    Scanner scanner(file, text);
    Line root{file};
    // The lines that the next one may belong to, with their indentation.
    std::vector<std::pair<int, Line*>> open{{-1, &root}};
    while (!scanner.AtEnd()) {
        Line line{file, scanner.LineNumber()};
        int indentation = scanner.Indentation();
        line.words = scanner.Words();
        if (line.words.empty()) continue;
        while (open.back().first >= indentation) open.pop_back();
        std::vector<Line>& siblings = open.back().second->below;
        siblings.push_back(std::move(line));
        open.emplace_back(indentation, &siblings.back());
    }
    return std::move(root.below);
}

std::vector<Word> SplitWords(std::string_view text) {
    static const std::filesystem::path nowhere;
    return Scanner(nowhere, text).Words();
}

}
