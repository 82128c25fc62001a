#pragma once
#include "engine/assets/Texture.hpp"
#include "engine/text/FontFace.hpp"
#include <unordered_map>

namespace engine {

// The one picture that all texts are drawn from. A glyph is added when it is first needed, for all sizes at once (see
// DistanceField), and the picture grows as it fills up.
//
// Each colour channel is a page of its own. Coordinates are in texels and run through all pages: x / Width is the page,
// so they stay valid while the picture grows.
class GlyphAtlas {
public:
    static constexpr int Width = 2048, Pages = 4;
    GlyphAtlas();

    // The area that the glyph's quad covers, in em from its origin, and the texels that it shows. Both are empty for
    // blanks.
    struct Entry {
        Rect area, texels;
    };
    const Entry& Get(const FontFace& face, std::uint32_t glyph);

    Ref<Texture> Picture() const { return picture_; }
    // Changes when the picture was full and started over: entries from before are invalid then.
    std::uint32_t Round() const { return round_; }

private:
    struct Shelf {
        int page, y, height, used;
    };
    struct Place {
        int page, x, y;
    };
    Place Find(int width, int height);
    void Empty();
    Entry Draw(const FontFace& face, std::uint32_t glyph);

    std::unordered_map<std::uint64_t, Entry> entries_;
    std::vector<Shelf> shelves_;
    int heights_[Pages] = {};
    Ref<Texture> picture_;
    std::uint32_t round_ = 0;
};

GlyphAtlas& TheGlyphAtlas();

}
