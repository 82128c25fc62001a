#include "tools/content/templates/LayoutWords.hpp"
#include "engine/base/Text.hpp"

namespace content {
namespace {

std::vector<float> ReadNumbers(std::string_view text) {
    std::vector<float> numbers;
    for (const std::string& part : engine::Split(text, ",")) {
        std::optional<float> number = engine::ParseFloat(part);
        if (!number) return {};
        numbers.push_back(*number);
    }
    return numbers;
}

bool ReadLength(AxisLayout& axis, std::string_view text) {
    auto size = text.starts_with('*') ? AxisLayout::Stretched : AxisLayout::Fixed;
    if (size == AxisLayout::Stretched) text.remove_prefix(1);
    std::optional<float> length = size == AxisLayout::Stretched && text.empty() ? 0 : engine::ParseFloat(text);
    if (!length) return false;
    axis.size = size;
    axis.length = *length;
    return true;
}

bool ReadSize(TreeNode& node, std::string_view text) {
    std::size_t times = text.find('x');
    if (times == text.npos) return false;
    AxisLayout horizontal = node.horizontal, vertical = node.vertical;
    if (!ReadLength(horizontal, text.substr(0, times)) || !ReadLength(vertical, text.substr(times + 1))) return false;
    node.horizontal = horizontal;
    node.vertical = vertical;
    return true;
}

}

std::size_t ReadLayoutWords(TreeNode& node, std::span<const Word> words) {
    const std::string& word = words[0].text;
    if (words[0].quoted || !words[0].name.empty()) return 0;
    if (word == "left")
        node.horizontal.pin = AxisLayout::Start;
    else if (word == "center")
        node.horizontal.pin = AxisLayout::Middle;
    else if (word == "right")
        node.horizontal.pin = AxisLayout::End;
    else if (word == "top")
        node.vertical.pin = AxisLayout::Start;
    else if (word == "middle")
        node.vertical.pin = AxisLayout::Middle;
    else if (word == "bottom")
        node.vertical.pin = AxisLayout::End;
    else if (word == "fill") {
        node.horizontal = node.vertical = {.size = AxisLayout::Stretched};
        std::vector<float> insets =
            words.size() > 1 && words[1].name.empty() ? ReadNumbers(words[1].text) : std::vector<float>();
        if (insets.empty() || insets.size() == 3 || insets.size() > 4) return 1;
        std::size_t last = insets.size() - 1;
        node.horizontal.insetStart = insets[0];
        node.vertical.insetStart = insets[std::min<std::size_t>(1, last)];
        node.horizontal.insetEnd = insets[last == 3 ? 2 : 0];
        node.vertical.insetEnd = insets[last == 3 ? 3 : last];
        return 2;
    } else if (!ReadSize(node, word)) {
        std::vector<float> distances = ReadNumbers(word);
        if (distances.size() != 2) return 0;
        node.horizontal.distance = distances[0];
        node.vertical.distance = distances[1];
    }
    return 1;
}

}
