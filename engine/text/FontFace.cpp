#include "engine/text/FontFace.hpp"
#include <algorithm>

namespace engine {
namespace {

// Turns the curves of a glyph into lines that look the same at the size of the atlas.
struct Pen {
    static constexpr float Flatness = 0.0015f;
    float scale;
    std::vector<GlyphEdge>& edges;
    Vec2 start, at;

    void Line(Vec2 to) {
        if (to.x != at.x || to.y != at.y) edges.push_back({at, to});
        at = to;
    }
    // The further a curve bends away from its chord, the more steps it gets.
    static int Steps(Vec2 bend) {
        return std::clamp(static_cast<int>(std::ceil(std::sqrt(bend.Length() / Flatness))), 1, 16);
    }
    void Curve(Vec2 control, Vec2 to) {
        Vec2 from = at;
        int steps = Steps((from - 2 * control + to) / 4);
        for (int i = 1; i <= steps; ++i) {
            float t = static_cast<float>(i) / steps, s = 1 - t;
            Line(s * s * from + 2 * s * t * control + t * t * to);
        }
    }
    void Curve(Vec2 first, Vec2 second, Vec2 to) {
        Vec2 from = at, bend1 = from - 2 * first + second, bend2 = first - 2 * second + to;
        int steps = Steps((bend1.Length() > bend2.Length() ? bend1 : bend2) * 0.75f);
        for (int i = 1; i <= steps; ++i) {
            float t = static_cast<float>(i) / steps, s = 1 - t;
            Line(s * s * s * from + 3 * s * s * t * first + 3 * s * t * t * second + t * t * t * to);
        }
    }
};

hb_draw_funcs_t* PenFunctions() {
    static hb_draw_funcs_t* functions = [] {
        auto point = [](void* pen, float x, float y) { return Vec2(x, y) * static_cast<Pen*>(pen)->scale; };
        static auto at = point;
        hb_draw_funcs_t* made = hb_draw_funcs_create();
        hb_draw_funcs_set_move_to_func(
            made,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, float x, float y, void*) {
                auto& self = *static_cast<Pen*>(pen);
                self.start = self.at = at(pen, x, y);
            },
            nullptr, nullptr);
        hb_draw_funcs_set_line_to_func(
            made,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, float x, float y, void*) {
                static_cast<Pen*>(pen)->Line(at(pen, x, y));
            },
            nullptr, nullptr);
        hb_draw_funcs_set_quadratic_to_func(
            made,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, float cx, float cy, float x, float y, void*) {
                static_cast<Pen*>(pen)->Curve(at(pen, cx, cy), at(pen, x, y));
            },
            nullptr, nullptr);
        hb_draw_funcs_set_cubic_to_func(
            made,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, float ax, float ay, float bx, float by, float x, float y,
               void*) { static_cast<Pen*>(pen)->Curve(at(pen, ax, ay), at(pen, bx, by), at(pen, x, y)); },
            nullptr, nullptr);
        hb_draw_funcs_set_close_path_func(
            made,
            [](hb_draw_funcs_t*, void* pen, hb_draw_state_t*, void*) {
                auto& self = *static_cast<Pen*>(pen);
                self.Line(self.start);
            },
            nullptr, nullptr);
        hb_draw_funcs_make_immutable(made);
        return made;
    }();
    return functions;
}

}

FontFace::FontFace(std::string file, const std::string& name) : name(name), file_(std::move(file)) {
    Open(hb_blob_create(file_.data(), static_cast<unsigned>(file_.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr),
         0, name);
}

FontFace::FontFace(const std::string& path, int index) : name(path) {
    Open(hb_blob_create_from_file(path.c_str()), index, path);
}

void FontFace::Open(hb_blob_t* blob, int index, const std::string& name) {
    hb_face_t* face = hb_face_create(blob, static_cast<unsigned>(index));
    hb_blob_destroy(blob);
    font_.reset(hb_font_create(face));
    emPerUnit_ = 1.0f / static_cast<float>(hb_face_get_upem(face));
    bool usable = hb_face_get_glyph_count(face) > 0;
    hb_face_destroy(face);
    if (!usable) throw Error("\"" + name + "\" is no TTF or OTF font");
}

std::uint32_t FontFace::NextNumber() {
    static std::uint32_t last = 0;
    return ++last;
}

std::uint32_t FontFace::GlyphOf(char32_t character) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(font_.get(), character, &glyph) ? glyph : 0;
}

float FontFace::Advance(std::uint32_t glyph) const {
    return static_cast<float>(hb_font_get_glyph_h_advance(font_.get(), glyph)) * emPerUnit_;
}

std::vector<GlyphEdge> FontFace::Edges(std::uint32_t glyph) const {
    std::vector<GlyphEdge> edges;
    Pen pen{emPerUnit_, edges, {}, {}};
    hb_font_get_glyph_shape(font_.get(), glyph, PenFunctions(), &pen);
    return edges;
}

}
