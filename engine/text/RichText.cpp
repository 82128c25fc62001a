#include "engine/text/RichText.hpp"
#include "engine/base/Text.hpp"
#include <algorithm>

namespace engine {
namespace {

std::optional<Pixel> NamedColor(std::string_view name) {
    static constexpr std::pair<std::string_view, Pixel> Names[] = {
        {"aqua", {0, 255, 255, 255}},    {"black", {0, 0, 0, 255}},           {"blue", {0, 0, 255, 255}},
        {"brown", {165, 42, 42, 255}},   {"cyan", {0, 255, 255, 255}},        {"darkblue", {0, 0, 160, 255}},
        {"fuchsia", {255, 0, 255, 255}}, {"gray", {128, 128, 128, 255}},      {"green", {0, 128, 0, 255}},
        {"grey", {128, 128, 128, 255}},  {"lightblue", {173, 216, 230, 255}}, {"lime", {0, 255, 0, 255}},
        {"magenta", {255, 0, 255, 255}}, {"maroon", {128, 0, 0, 255}},        {"navy", {0, 0, 128, 255}},
        {"olive", {128, 128, 0, 255}},   {"orange", {255, 165, 0, 255}},      {"purple", {128, 0, 128, 255}},
        {"red", {255, 0, 0, 255}},       {"silver", {192, 192, 192, 255}},    {"teal", {0, 128, 128, 255}},
        {"white", {255, 255, 255, 255}}, {"yellow", {255, 255, 0, 255}},
    };
    for (const auto& [each, color] : Names)
        if (each == name) return color;
    return std::nullopt;
}

// Applies an opening tag such as "color=red"; returns false if it isn't one.
bool Apply(std::string_view tag, TextLook& look) {
    if (tag == "b") {
        look.bold = true;
    } else if (tag == "i") {
        look.italic = true;
    } else if (tag.starts_with("size=")) {
        std::optional<float> size = ParseFloat(tag.substr(5));
        if (!size || !(*size > 0)) return false;
        look.size = *size;
    } else if (tag.starts_with("color=")) {
        std::string value = ToLower(Replace(tag.substr(6), "\"", ""));
        std::optional<Pixel> color = NamedColor(value);
        if (std::optional<Color> parsed = value.starts_with('#') ? ParseColor(value) : std::nullopt)
            color = ToPixel(*parsed);
        if (!color) return false;
        look.color = color;
    } else {
        return false;
    }
    return true;
}

}

void RichText::Set(std::string_view text, const TextLook& look, bool tags) {
    plain.clear();
    parts.assign(1, {0, 0, look});
    std::size_t open = tags ? text.find('<') : std::string_view::npos;
    if (open == std::string_view::npos) {
        plain = text;
        return;
    }

    // Each open tag with the look before it.
    std::vector<std::pair<std::string_view, TextLook>> opened;
    TextLook now = look;
    std::size_t done = 0;
    for (; open != std::string_view::npos; open = text.find('<', open)) {
        std::size_t close = text.find('>', open);
        if (close == std::string_view::npos) break;
        std::string_view tag = text.substr(open + 1, close - open - 1);
        TextLook next = now;
        if (tag.starts_with('/')) {
            if (opened.empty() || opened.back().first != tag.substr(1)) {
                ++open;
                continue;
            }
            next = opened.back().second;
            opened.pop_back();
        } else if (Apply(tag, next)) {
            opened.emplace_back(tag.substr(0, tag.find('=')), now);
        } else {
            ++open;
            continue;
        }
        now = next;
        plain += text.substr(done, open - done);
        done = open = close + 1;
        Part part{static_cast<std::uint32_t>(plain.size()), static_cast<std::uint32_t>(done), now};
        if (parts.back().start == part.start)
            parts.back() = part;
        else
            parts.push_back(part);
    }
    plain += text.substr(done);
}

}
