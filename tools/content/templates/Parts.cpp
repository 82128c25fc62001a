#include "tools/content/templates/Parts.hpp"
#include "engine/base/Text.hpp"
#include <algorithm>

namespace content {
namespace {

// Lists read as their values with commas between.
std::string ToText(const engine::Json& value) {
    if (!value.IsList()) return value.ToText();
    std::vector<std::string> parts;
    for (const engine::Json& each : value.Items()) parts.push_back(each.ToText());
    return engine::Join(parts, ",");
}

}

std::string Names::Find(std::string_view name, const Line& line) const {
    std::size_t bar = name.find('|');
    std::string_view key = name.substr(0, bar);
    auto found = values_.find(key);
    std::string value;
    if (found != values_.end()) {
        value = found->second;
    } else {
        const engine::Json* at = theme_;
        for (const std::string& step : engine::Split(key, ".")) {
            // A value that is no list counts as one of a single value.
            std::optional<int> index = engine::ParseInt(step);
            if (!index)
                at = &(*at)[step];
            else if (at->IsList() || *index > 0)
                at = &(*at)[static_cast<std::size_t>(*index)];
        }
        value = ToText(*at);
    }
    if (!value.empty()) return value;
    if (bar != name.npos) return std::string(name.substr(bar + 1));
    if (found == values_.end()) line.Fail("{" + std::string(key) + "} is neither a parameter here nor in the theme");
    return value;
}

std::string Names::Fill(std::string text, const Line& line) const {
    // The innermost first, as in {buttons.{kind}.size}.
    for (std::size_t close; (close = text.find('}')) != text.npos;) {
        std::size_t open = text.rfind('{', close);
        if (open == text.npos) break;
        std::string value = Find(std::string_view(text).substr(open + 1, close - open - 1), line);
        text.replace(open, close - open + 1, value);
        if (text.size() > 100'000) line.Fail("the {names} here stand for each other");
    }
    return text;
}

void TakeParts(std::vector<Line>& lines, Parts& parts) {
    auto isPart = [](const Line& line) { return line.words[0].name.empty() && line.words[0].text == "part"; };
    for (Line& line : lines) {
        if (!isPart(line)) continue;
        if (line.words.size() < 2) line.Fail("a part needs a name");
        Part part{line.words[1].text, {}, {}, {}};
        auto colon =
            std::ranges::find_if(line.words, [](const Word& word) { return word.text == ":" && !word.quoted; });
        for (auto word = line.words.begin() + 2; word < colon; ++word)
            part.parameters.push_back(word->name.empty() ? Word{word->text, "", false} : *word);
        if (colon != line.words.end()) part.base.assign(colon + 1, line.words.end());
        if (part.base.empty()) part.base = {{"", "node", false}};
        if (parts.contains(part.name)) line.Fail("there is a part \"" + part.name + "\" already");
        part.line = std::move(line);
        parts.emplace(part.name, std::move(part));
        line.words = {{"", "part", false}};
    }
    std::erase_if(lines, isPart);
}

}
