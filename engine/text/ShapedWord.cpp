#include "engine/text/ShapedWord.hpp"
#include <unordered_map>

namespace engine {
namespace {

constexpr std::size_t GreatestCount = 8192;

struct WordKey {
    std::uint32_t face;
    bool rightToLeft;
    std::string word;
};
struct KeyView {
    std::uint32_t face;
    bool rightToLeft;
    std::string_view word;
};
struct Hash {
    using is_transparent = void;
    std::size_t operator()(const auto& key) const {
        return std::hash<std::string_view>{}(key.word) ^
               (std::size_t(key.face) << 1 | key.rightToLeft) * 0x9E3779B97F4A7C15;
    }
};
struct Equal {
    using is_transparent = void;
    bool operator()(const auto& a, const auto& b) const {
        return a.face == b.face && a.rightToLeft == b.rightToLeft && a.word == b.word;
    }
};
std::unordered_map<WordKey, ShapedWord, Hash, Equal>& Known() {
    static auto& known = *new std::unordered_map<WordKey, ShapedWord, Hash, Equal>;
    return known;
}

ShapedWord Shape(const FontFace& face, std::string_view word, bool rightToLeft) {
    static hb_buffer_t* buffer = hb_buffer_create();
    static hb_language_t language = hb_language_from_string("en", -1);
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf8(buffer, word.data(), static_cast<int>(word.size()), 0, static_cast<int>(word.size()));
    hb_buffer_set_direction(buffer, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_language(buffer, language);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(face.Shaper(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    ShapedWord shaped;
    shaped.glyphs.reserve(count);
    for (unsigned i = 0; i < count; ++i) {
        auto em = [&](hb_position_t units) { return static_cast<float>(units) * face.EmPerUnit(); };
        const hb_glyph_position_t& position = positions[i];
        shaped.glyphs.push_back({infos[i].codepoint, infos[i].cluster, em(position.x_advance),
                                 Vec2(em(position.x_offset), em(position.y_offset))});
        shaped.width += shaped.glyphs.back().advance;
    }
    return shaped;
}

}

const ShapedWord& ShapeWord(const FontFace& face, std::string_view word, bool rightToLeft) {
    auto known = Known().find(KeyView{face.number, rightToLeft, word});
    if (known == Known().end())
        known =
            Known().emplace(WordKey{face.number, rightToLeft, std::string(word)}, Shape(face, word, rightToLeft)).first;
    return known->second;
}

void ForgetShapedWords() {
    if (Known().size() > GreatestCount) Known().clear();
}

}
