#pragma once
#include "engine/text/FontFace.hpp"
#include <string_view>

namespace engine {

// The glyphs of a word in one font. Lengths are in em, so they work for every size.
struct ShapedWord {
    struct Glyph {
        std::uint32_t id;
        std::uint32_t character; // where the first character it stands for begins in the word
        float advance;
        Vec2 offset;
    };
    std::vector<Glyph> glyphs; // from left to right, even if the word is read from right to left
    float width = 0;
};

// Words are shaped once and cached. The result is valid until ForgetShapedWords.
const ShapedWord& ShapeWord(const FontFace& face, std::string_view word, bool rightToLeft);
// Empties the cache if it has grown very large. Call this only while no shaped word is in use.
void ForgetShapedWords();

}
