#pragma once
#include "engine/text/FontFace.hpp"

namespace engine {

// A picture of a glyph that stays sharp at every size. Each texel holds its distance from the glyph's edge, so a shader
// finds the edge anywhere between the texels, and an outline is the same picture cut further out.
struct DistanceField {
    static constexpr float TexelsPerEm = 48;
    // How far the distances reach: 0 is that far outside, 255 that far inside. The shaders' function Letter relies on
    // it.
    static constexpr float Outside = 10, Inside = 3;
    // The widest outline that still has a soft edge.
    static constexpr float Farthest = Outside - 1;

    int width = 0, height = 0;
    // Of the lower left corner, in texels from the glyph's origin.
    int left = 0, bottom = 0;
    // Rows from the bottom to the top.
    std::vector<std::uint8_t> texels;
};

DistanceField DrawDistances(const std::vector<GlyphEdge>& edges);

}
