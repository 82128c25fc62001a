#pragma once
#include "engine/base/Math.hpp"
#include <optional>
#include <string>
#include <vector>

namespace engine {

// The look that tags give to a part of a text.
struct TextLook {
    bool bold = false, italic = false;
    // 0: the size of the whole text.
    float size = 0;
    std::optional<Pixel> color;
    friend bool operator==(const TextLook&, const TextLook&) = default;
};

// A text without its tags, divided into parts of one look each.
struct RichText {
    struct Part {
        std::uint32_t start;  // in the plain text
        std::uint32_t source; // where it starts in the text with tags
        TextLook look;
    };
    std::string plain;
    std::vector<Part> parts; // at least one

    // TextStyle lists the tags. Anything else stays in the text, such as "I <3 towers".
    void Set(std::string_view text, const TextLook& look, bool tags);
};

}
