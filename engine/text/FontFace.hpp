#pragma once
#include "engine/base/Math.hpp"
#include "engine/base/Object.hpp"
#include <hb.h>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// A straight piece of a glyph's edge, in em.
struct GlyphEdge {
    Vec2 from, to;
};

// The glyphs of one font file. Lengths are in em.
class FontFace {
public:
    // Throws Error if the file isn't a font. The name is for messages.
    FontFace(std::string file, const std::string& name);
    // A font of the system; one file can hold several.
    FontFace(const std::string& path, int index);

    // 0 if the font lacks the character.
    std::uint32_t GlyphOf(char32_t character) const;
    float Advance(std::uint32_t glyph) const;
    // Curves are returned as short lines.
    std::vector<GlyphEdge> Edges(std::uint32_t glyph) const;

    hb_font_t* Shaper() const { return font_.get(); }
    float EmPerUnit() const { return emPerUnit_; }
    std::size_t FileSize() const { return file_.size(); }

    // The font's name, or the path of the system's file.
    const std::string name;
    // As in FontOptions.
    float scale = 1, capHeight = 0.7f;
    // Unique forever, unlike the address.
    const std::uint32_t number = NextNumber();

private:
    static std::uint32_t NextNumber();
    void Open(hb_blob_t* blob, int index, const std::string& name);
    struct Free {
        void operator()(hb_font_t* font) const { hb_font_destroy(font); }
    };
    std::string file_;
    std::unique_ptr<hb_font_t, Free> font_;
    float emPerUnit_ = 0;
};

}
