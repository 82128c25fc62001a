#pragma once
#include "engine/data/Json.hpp"
#include "tools/content/templates/Lines.hpp"
#include <map>
#include <span>

namespace content {

// What {names} in a template stand for: the parameters of the part that the line belongs to, or else values of the
// theme by their path, {text.title.size}. {name|default} stands for the default if the name has no value.
class Names {
public:
    explicit Names(const engine::Json& theme) : theme_(&theme) {}
    void Set(const std::string& name, std::string value) { values_[name] = std::move(value); }
    bool Has(const std::string& name) const { return values_.contains(name); }
    std::string Fill(std::string_view text, const Line& line) const;
    std::vector<Word> Fill(std::span<const Word> words, const Line& line) const;

private:
    std::string Find(std::string_view name, const Line& line) const;
    std::map<std::string, std::string, std::less<>> values_;
    const engine::Json* theme_;
};

// A named piece of a screen that can be used on one line:
//
//     part badge color=red text : node 60x60
//       Image sprite=dot.{color}
//       text.number "{text}"
//
//     badge.blue top right 10,10 "3"
struct TemplatePart {
    std::string name;
    // With their defaults. The value of the first one can also follow a dot: badge.blue.
    std::vector<Word> parameters;
    std::vector<Word> base; // the part that it is based on, and what it sets there
    Line line;
};

using Parts = std::map<std::string, TemplatePart, std::less<>>;

// Moves the definitions of parts from the lines of a file to `parts`.
void TakeParts(std::vector<Line>& lines, Parts& parts);

}
