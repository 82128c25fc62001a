#pragma once
#include "engine/text/FontFace.hpp"
#include <string_view>

namespace engine {

// The glyphs of a word in one font. Lengths are in em, so they serve every size.
struct ShapedWord {
    struct Glyph {
        std::uint32_t id;
        std::uint32_t character; // where the first character it stands for begins in the word
        float advance;
        Vec2 offset;
    };
    std::vector<Glyph> glyphs; // from left to right, also where the word is read from the right
    float width = 0;
};

// Words are shaped once and kept. The answer is good until ForgetShapedWords.
const ShapedWord& ShapeWord(const FontFace& face, std::string_view word, bool rightToLeft);
// Makes room once very many have gathered. Call it while nobody uses one.
void ForgetShapedWords();

}
