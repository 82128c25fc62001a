#pragma once
#include "engine/base/Fields.hpp"
#include "engine/text/Font.hpp"
#include "engine/text/RichText.hpp"

namespace engine {

// Start means left, or right for a text that runs from right to left. Left and Right are for texts next to a picture.
enum class TextAlign { Start, Center, End, Left, Right };
enum class TextVerticalAlign { Top, Middle, Bottom };

// How a text that is too long is fitted into its box.
enum class TextFit {
    None,  // keeps its size and may stick out
    Label, // shrinks a little, then breaks into two smaller lines, then shrinks further: for buttons and titles
    Box,   // shrinks until its lines fit: for paragraphs
};
BOOST_DESCRIBE_ENUM(TextAlign, Start, Center, End, Left, Right)
BOOST_DESCRIBE_ENUM(TextVerticalAlign, Top, Middle, Bottom)
BOOST_DESCRIBE_ENUM(TextFit, None, Label, Box)

struct TextStyle {
    Ref<Font> font;
    float size = 40;
    // Between the baselines, as a multiple of the size.
    float lineSpacing = 1.2f;
    TextAlign align = TextAlign::Center;
    TextVerticalAlign verticalAlign = TextVerticalAlign::Middle;
    TextFit fit = TextFit::None;
    // Breaks lines that are too long. Explicit breaks always count, and labels have rules of their own.
    bool wrap = true;
    // Reads the tags <b>, <i>, <size=30> and <color=red>, <color=#RRGGBB> or <color=#RRGGBBAA>, each closed by </b> ...
    bool richText = true;
};

// A text laid out as glyphs. Positions count from the lower left of the box, with y pointing up.
//
//     TextLayout layout;
//     layout.Set("Capture <b>3</b> towers", style, {400, 120});
//     for (const TextLayout::Glyph& glyph : layout.Glyphs()) ...
//
// Lines break at blanks, except no-break ones; a word wider than the box breaks at the last glyph that fits. A line is
// centred on the middle of its capitals.
class TextLayout {
public:
    struct Glyph {
        const FontFace* face;
        std::uint32_t id;     // in the face
        std::uint32_t source; // where its character starts in the text
        Vec2 origin;          // on the baseline
        float em;             // in units
        float advance;        // to the right
        std::uint32_t look;   // the look that the tags give it: see Look
        bool fromRight;       // the direction of its word
    };
    struct Line {
        std::uint32_t firstGlyph, glyphCount;
        float left, width, baseline;
    };

    void Set(std::string_view text, const TextStyle& style, Vec2 box);

    // From left to right, line by line; blanks too.
    std::span<const Glyph> Glyphs() const { return glyphs_; }
    std::span<const Line> Lines() const { return lines_; }
    const TextLook& Look(const Glyph& glyph) const { return looks_[glyph.look]; }
    // By how much the text was shrunk to fit: 1 is its full size.
    float Scale() const { return scale_; }
    // The height of capitals as drawn, in units.
    float CapHeight() const { return capHeight_; }
    // The size of the whole text, with the full spacing of its lines.
    Vec2 Extent() const { return extent_; }
    // Where a cursor in front of this character goes, on the baseline.
    Vec2 Cursor(std::size_t source) const;

private:
    std::vector<Glyph> glyphs_;
    std::vector<Line> lines_;
    std::vector<TextLook> looks_;
    float scale_ = 1, capHeight_ = 0;
    Vec2 extent_;
};

// The size that a text needs, with one line for each explicit break or wrapped to a width.
Vec2 MeasureText(std::string_view text, const TextStyle& style, float maximumWidth = 1e9f);

}
