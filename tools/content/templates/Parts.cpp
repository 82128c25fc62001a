#include "tools/content/templates/Parts.hpp"
#include "engine/base/Text.hpp"
#include "tools/content/Catalogue.hpp"
#include <algorithm>

namespace content {
namespace {

// A list becomes its values, separated by commas.
std::string ToText(const engine::Json& value) {
    if (!value.IsList()) return value.ToText();
    std::vector<std::string> parts;
    for (const engine::Json& each : value.Items()) parts.push_back(each.ToText());
    return engine::Join(parts, ",");
}

}

std::string Names::Find(std::string_view name, const Line& line) const {
    std::size_t bar = std::min(name.find('|'), name.size());
    std::string_view key = name.substr(0, bar);
    auto found = values_.find(key);
    std::string value, fault;
    if (found != values_.end()) {
        value = found->second;
    } else {
        fault = "{" + std::string(key) + "} is neither a parameter here nor in the theme";
        const engine::Json* at = theme_;
        std::string path;
        for (const std::string& step : engine::Split(key, ".")) {
            // A single value counts as a list of one.
            std::optional<int> index = engine::ParseInt(step);
            const engine::Json* next = index && !at->IsList() && *index == 0 ? at
                                       : index                               ? &(*at)[static_cast<std::size_t>(*index)]
                                                                             : &(*at)[step];
            if (next->IsNull() && at->IsObject() && !path.empty())
                fault = "the theme has no " + path + " \"" + step + "\"" + Suggest(step, at->Keys());
            path += (path.empty() ? "" : " ") + step;
            at = next;
        }
        value = Fill(ToText(*at), line);
    }
    if (value.empty() && bar < name.size()) return std::string(name.substr(bar + 1));
    if (value.empty() && found == values_.end()) line.Fail(fault);
    return value;
}

std::string Names::Fill(std::string_view text, const Line& line) const {
    std::string filled;
    for (std::size_t at = 0; at < text.size();) {
        std::size_t open = std::min(text.find('{', at), text.size());
        filled += text.substr(at, open - at);
        if (open == text.size()) break;
        std::size_t close = open + 1;
        for (int depth = 1; close < text.size(); ++close) {
            if (text[close] == '{') ++depth;
            if (text[close] == '}' && --depth == 0) break;
        }
        // Placeholders for numbers, as in "{0} coins", belong to the text.
        bool isName = close < text.size() && std::isalpha(static_cast<unsigned char>(text[open + 1]));
        if (isName)
            filled += Find(Fill(text.substr(open + 1, close - open - 1), line), line);
        else
            filled += text.substr(open, close + 1 - open);
        at = close + 1;
    }
    return filled;
}

std::vector<Word> Names::Fill(std::span<const Word> words, const Line& line) const {
    std::vector<Word> filled(words.begin(), words.end());
    for (Word& word : filled) word.text = Fill(word.text, line);
    return filled;
}

void TakeParts(std::vector<Line>& lines, Parts& parts) {
    auto isPart = [](const Line& line) { return line.words[0].name.empty() && line.words[0].text == "part"; };
    for (Line& line : lines) {
        if (!isPart(line)) continue;
        if (line.words.size() < 2) line.Fail("a part needs a name");
        TemplatePart part{line.words[1].text, {}, {}, {}};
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
