#include "engine/ui/GuiPainter.hpp"
#include "engine/render/Screen.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/GlyphQuads.hpp"
#include "engine/ui/Rectangles.hpp"
#include <algorithm>

namespace engine {
namespace {

// Adds a picture, clipped to its visible part.
void AddPicture(Geometry& out, const Rect& area, const Rect& texels, const Rect& seen, Pixel color, float edge) {
    Rect cut = Intersection(area, seen);
    if (cut.width <= 0 || cut.height <= 0) return;
    auto first = static_cast<std::uint32_t>(out.vertices.size());
    for (Vec2 corner : {cut.Min(), Vec2(cut.x, cut.Max().y), cut.Max(), Vec2(cut.Max().x, cut.y)}) {
        Vertex vertex{.position = corner, .color = color};
        vertex.uv0 = {texels.x + (corner.x - area.x) / area.width * texels.width,
                      texels.y + (corner.y - area.y) / area.height * texels.height};
        vertex.uv3.y = edge;
        out.vertices.push_back(vertex);
    }
    for (std::uint32_t corner : {0, 1, 2, 2, 3, 0}) out.indices.push_back(first + corner);
}

}

// Everything that the GUI draws, in pixels of the screen.
class GuiPainter::Layer : public Drawable {
public:
    Ref<Geometry> geometry = new Geometry;
    std::uint32_t boxes = 0; // how many indices come before those of the letters

    bool SeenBy(const Camera* camera) const override { return !camera; }
    void Draw(DrawList& list) override {
        auto all = static_cast<std::uint32_t>(geometry->indices.size());
        if (boxes > 0) list.Add(Batch{.geometry = geometry, .indexCount = boxes}, Mat4(1));
        if (all > boxes)
            list.Add(Batch{.geometry = geometry,
                           .firstIndex = boxes,
                           .indexCount = all - boxes,
                           .texture = TheGlyphAtlas().Picture()},
                     Mat4(1));
    }
    void OnDestroyed() override { Destroy(geometry); }

private:
    BOOST_DESCRIBE_CLASS(Layer, (Drawable), (), (), ())
};

// ---- Texts

std::size_t GuiPainter::Hash::operator()(const Key& key) const {
    std::hash<float> number;
    return std::hash<std::string>()(key.text) ^ number(key.size) ^ number(key.box.x) << 1 ^ number(key.box.y) << 2;
}

// Without a height, the text is only measured. Centred texts, such as those of buttons, shrink to fit.
const GuiPainter::Laid& GuiPainter::Lay(const std::string& text, const GuiStyle& style, Vec2 box) {
    bool centered = style.background.a > 0 && !style.oneLine;
    auto [found, isNew] = texts_.try_emplace({text, style.fontSize, box, ToPixel(style.text), centered, style.oneLine});
    Laid& laid = found->second;
    laid.used = frame_;
    if (!isNew) return laid;

    laid.number = ++lastNumber_;
    TextStyle wanted{.font = TheGui().skin.font, .size = style.fontSize, .wrap = !style.oneLine};
    wanted.align = centered ? TextAlign::Center : TextAlign::Start;
    if (centered && box.y > 0) wanted.fit = TextFit::Label;
    TextLayout layout;
    layout.Set(text, wanted, box);
    laid.size = {layout.Extent().x, std::max(layout.Extent().y, style.fontSize * wanted.lineSpacing)};
    if (box.y <= 0) return laid;
    EachGlyphQuad(layout, 0, [&](const GlyphQuad& quad) {
        laid.letters.push_back({quad.area, quad.texels, quad.edge, quad.look.color.value_or(found->first.color)});
    });
    return laid;
}

void GuiPainter::ForgetTexts() {
    constexpr std::size_t Spare = 200;
    if (texts_.size() <= Spare) return;
    auto used =
        static_cast<std::size_t>(std::ranges::count(texts_, frame_, [](const auto& each) { return each.second.used; }));
    if (texts_.size() > 2 * used + Spare)
        std::erase_if(texts_, [this](const auto& each) { return each.second.used != frame_; });
}

// ---- Parts

void GuiPainter::Draw(const Rect& window, const Rect& place, const std::string& text, const GuiStyle& style,
                      bool pressed) {
    Rect seen = Intersection(window, place);
    if (seen.width <= 0 || seen.height <= 0) return;
    Vec2 box(place.width - 2 * style.padding, std::max(place.height - 2 * style.padding, 1.0f));
    const Laid* laid = text.empty() ? nullptr : &Lay(text, style, box);
    parts_.push_back({window, place, ToPixel(pressed ? style.pressed : style.background), laid, laid ? laid->number : 0,
                      style.padding});
}

bool GuiPainter::Covers(Vec2 point) const {
    return std::ranges::any_of(
        shown_, [&](const Part& part) { return part.place.Contains(point) && part.window.Contains(point); });
}

void GuiPainter::Finish() {
    int height = TheScreen().Height();
    if (parts_ != shown_ || height != height_ || (!layer_ && !parts_.empty())) {
        shown_ = parts_;
        height_ = height;
        Build();
    }
    parts_.clear();
    if (fonts_ != FontState() || atlas_ != TheGlyphAtlas().Round()) {
        // The next frame lays all texts out again.
        fonts_ = FontState();
        atlas_ = TheGlyphAtlas().Round();
        texts_.clear();
    }
    ForgetTexts();
    ++frame_;
}

void GuiPainter::Build() {
    if (!layer_) {
        Ref<SceneObject> node = NewObject("Gui");
        TheWorld().Keep(node);
        layer_ = node->Add<Layer>();
        layer_->sortingLayer = SortingLayer::Top;
        layer_->sortingOrder = 32767;
    }
    Geometry& out = *layer_->geometry;
    out.vertices.clear();
    out.indices.clear();
    auto upright = [height = static_cast<float>(height_)](const Rect& rect) {
        return Rect{rect.x, height - rect.Max().y, rect.width, rect.height};
    };
    for (const Part& part : shown_)
        if (part.box.a > 0) AddPicture(out, upright(part.place), {0, 0, 1, 1}, upright(part.window), part.box, 0);
    layer_->boxes = static_cast<std::uint32_t>(out.indices.size());
    for (const Part& part : shown_) {
        if (!part.text) continue;
        Rect window = upright(part.window);
        Vec2 corner = upright(part.place).Min() + Vec2(part.padding);
        for (const Laid::Letter& letter : part.text->letters)
            AddPicture(out, {corner.x + letter.area.x, corner.y + letter.area.y, letter.area.width, letter.area.height},
                       letter.texels, window, letter.color, letter.edge);
    }
    out.Upload();
}

}
