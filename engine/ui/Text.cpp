#include "engine/ui/Text.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/GlyphQuads.hpp"

namespace engine {
namespace {

constexpr float ItalicLean = 0.2f;

}

void Text::SetText(std::string text) {
    wasSet_ = true;
    if (!Change(text_, text)) return;
    Outdate();
    textChanged();
}

void Text::Outdate() {
    layoutFonts_ = 0;
    MarkLayout();
    MarkVertices();
}

TextStyle Text::Style() const {
    return {.font = font_,
            .size = size_,
            .lineSpacing = lineSpacing_,
            .align = align_,
            .verticalAlign = verticalAlign_,
            .fit = fit_,
            .wrap = wrap_,
            .richText = richText_};
}

const TextLayout& Text::Layout() const {
    Vec2 box = Area().Size();
    if (layoutFonts_ != FontState() || layoutBox_ != box) {
        layout_.Set(text_, Style(), box);
        layoutFonts_ = FontState();
        layoutBox_ = box;
    }
    return layout_;
}

WantedSize Text::Wanted(Axis axis) const {
    TextStyle style = Style();
    if (axis == Axis::Horizontal) return {.preferred = MeasureText(text_, style).x};
    bool wraps = style.wrap && style.fit != TextFit::Label;
    return {.preferred = (wraps ? MeasureText(text_, style, Area().Size().x) : MeasureText(text_, style)).y};
}

Ref<Texture> Text::MainTexture() const { return TheGlyphAtlas().Picture(); }

template<class Color>
void Text::AddGlyphs(UIMesh& mesh, float outwards, Vec2 offset, Color color) const {
    Vec2 corner = Area().Rectangle().Min() + offset * Layout().Scale();
    EachGlyphQuad(Layout(), outwards, [&](const GlyphQuad& quad) {
        UIVertex vertex;
        vertex.uv3.y = quad.edge;
        auto at = [&](Vec2 place, Vec2 uv) {
            float height = place.y - quad.baseline;
            if (quad.look.italic) place.x += height * ItalicLean;
            vertex.position = corner + place;
            vertex.uv0 = uv;
            vertex.color = color(quad.look, height);
            return vertex;
        };
        Vec2 min = quad.area.Min(), max = quad.area.Max(), uvMin = quad.texels.Min(), uvMax = quad.texels.Max();
        mesh.AddQuad(at({min.x, max.y}, {uvMin.x, uvMax.y}), at(max, uvMax), at({max.x, min.y}, {uvMax.x, uvMin.y}),
                     at(min, uvMin));
    });
}

void Text::AddLayer(UIMesh& mesh, const Layer& layer) const {
    Pixel color = ToPixel(layer.color * engine::Color{1, 1, 1, GetColor().a});
    AddGlyphs(mesh, layer.outwards, layer.offset, [&](const TextLook&, float) { return color; });
}

void Text::FillMesh(UIMesh& mesh) {
    engine::Color high = GetColor(), low = lowColor_;
    Pixel plain = ToPixel(high);
    float capitals = Layout().CapHeight();
    AddGlyphs(mesh, 0, {}, [&](const TextLook& look, float height) {
        if (look.color) {
            Pixel color = *look.color;
            color.a = static_cast<std::uint8_t>(static_cast<float>(color.a) * Clamp01(high.a) + 0.5f);
            return color;
        }
        if (low.a <= 0) return plain;
        float t = height / capitals; // the blend continues above and below
        return ToPixel(
            {low.r + (high.r - low.r) * t, low.g + (high.g - low.g) * t, low.b + (high.b - low.b) * t, high.a});
    });
}

void RefreshTexts() {
    static std::uint32_t fonts = 0, round = 0;
    if (fonts == FontState() && round == TheGlyphAtlas().Round()) return;
    fonts = FontState();
    round = TheGlyphAtlas().Round();
    for (SceneObject* root : TheWorld().Roots())
        for (const Ref<Text>& text : root->GetAllInTree<Text>()) text->MarkAll();
}

}
