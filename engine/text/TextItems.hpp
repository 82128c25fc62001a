#pragma once
#include "engine/text/Font.hpp"
#include "engine/text/RichText.hpp"
#include "engine/text/ShapedWord.hpp"

namespace engine {

// A piece of text that was shaped as a whole: a word or the blanks between two, in one font, look and direction.
struct TextItem {
    const ShapedWord* word;
    const FontFace* face;
    std::uint32_t firstGlyph, endGlyph; // a broken word shows only some of them
    std::uint32_t start;                // of the word in the plain text
    std::uint32_t part;                 // of the rich text
    float em;                           // in units, before fitting
    float width;                        // the same
    std::uint8_t level;                 // odd: right to left; even: left to right, within the next lower one
    bool blank;                         // a line may end here

    bool FromRight() const { return level % 2 == 1; }
};

// A text as items in reading order.
struct TextItems {
    // Up to an explicit break.
    struct Paragraph {
        std::uint32_t firstItem, endItem;
        bool fromRight;
    };
    RichText text;
    std::vector<TextItem> items;
    std::vector<Paragraph> paragraphs;

    void Set(std::string_view source, const Font& font, float size, bool tags);

private:
    void AddParagraph(std::uint32_t start, std::uint32_t end, const Font& font, float size);
    void FindLevels(std::string_view paragraph, bool& fromRight);
    std::vector<std::uint32_t> characters_;
    std::vector<std::int8_t> levels_; // of each character; empty if all are read from left to right
};

}
