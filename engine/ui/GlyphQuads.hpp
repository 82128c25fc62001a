#pragma once
#include "engine/text/DistanceField.hpp"
#include "engine/text/GlyphAtlas.hpp"
#include "engine/text/TextLayout.hpp"

namespace engine {

// A letter as it is drawn: its place in the text's box, and the part of the glyph atlas that it shows.
struct GlyphQuad {
    Rect area, texels;
    float edge; // how far outside its outline the letter is cut, in texels: the vertices carry it in uv3.y
    float baseline;
    const TextLook& look;
};

// Calls `add` for each visible glyph, line by line. `outwards` makes all letters thicker, in units of the full text
// size.
template<class Add>
void EachGlyphQuad(const TextLayout& layout, float outwards, const Add& add) {
    constexpr float BoldOutwards = 1.2f; // in texels
    auto grow = [](const Rect& rectangle, float by) {
        return Rect{rectangle.x - by, rectangle.y - by, rectangle.width + 2 * by, rectangle.height + 2 * by};
    };
    for (const TextLayout::Line& line : layout.Lines())
        for (const TextLayout::Glyph& glyph : layout.Glyphs().subspan(line.firstGlyph, line.glyphCount)) {
            const GlyphAtlas::Entry& entry = TheGlyphAtlas().Get(*glyph.face, glyph.id);
            if (entry.area.width <= 0) continue;
            const TextLook& look = layout.Look(glyph);
            float texel = glyph.em / DistanceField::TexelsPerEm; // in units
            float edge =
                std::min(outwards * layout.Scale() / texel + (look.bold ? BoldOutwards : 0), DistanceField::Farthest);
            Rect area{glyph.origin.x + entry.area.x * glyph.em, glyph.origin.y + entry.area.y * glyph.em,
                      entry.area.width * glyph.em, entry.area.height * glyph.em};
            add(GlyphQuad{grow(area, edge * texel), grow(entry.texels, edge), edge, line.baseline, look});
        }
}

}
