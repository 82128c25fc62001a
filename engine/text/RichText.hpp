#pragma once
#include "engine/base/Math.hpp"
#include <optional>
#include <string>
#include <vector>

namespace engine {

// How the tags of a text want a part of it.
struct TextLook {
    bool bold = false, italic = false;
    // 0: that of the whole text.
    float size = 0;
    std::optional<Pixel> color;
    friend bool operator==(const TextLook&, const TextLook&) = default;
};

// A text without its tags, in parts of one look.
struct RichText {
    struct Part {
        std::uint32_t start;  // in the plain text
        std::uint32_t source; // where that stands in the text with tags
        TextLook look;
    };
    std::string plain;
    std::vector<Part> parts; // at least one

    // The tags are those that TextStyle names; what is none stays in the text, such as "I <3 towers".
    void Set(std::string_view text, const TextLook& look, bool tags);
};

}
