#pragma once
#include "engine/text/TextLayout.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/LayoutPart.hpp"

namespace engine {

// Shows text in its rectangle.
//
//     Ref<Text> title = node->Add<Text>();
//     title->SetFont(display);
//     title->SetText("Capture <color=#FFD84A>3</color> towers");
//
// Its mesh has one quad for each visible glyph, line by line. Outlines and shadows are components on the same node
// (engine/ui/Outline.hpp).
class Text : public Graphic, public LayoutPart {
public:
    const std::string& GetText() const { return text_; }
    void SetText(std::string text);
    // Whether code has set the text, not just the template.
    bool WasSet() const { return wasSet_; }
    // Raised whenever the text really changes, also by a handler.
    Event<void()> textChanged;

    // Without a font, nothing is drawn.
    Ref<Font> GetFont() const { return font_; }
    void SetFont(Ref<Font> font) { Set(font_, font); }
    // TextStyle explains these; templates set the others.
    float Size() const { return size_; }
    void SetSize(float size) { Set(size_, size); }
    void SetLineSpacing(float sizes) { Set(lineSpacing_, sizes); }
    TextAlign Align() const { return align_; }
    void SetWrap(bool wrap) { Set(wrap_, wrap); }
    void SetRichText(bool richText) { Set(richText_, richText); }

    // The current layout in its rectangle.
    const TextLayout& Layout() const;

    WantedSize Wanted(Axis axis) const override;

    // Draws the letters again in one colour, for edges and shadows behind them.
    struct Layer {
        engine::Color color;
        // How much thicker the letters get and how far they are shifted, in units of the full text size.
        float outwards = 0;
        Vec2 offset;
    };
    void AddLayer(UIMesh& mesh, const Layer& layer) const;

protected:
    void FillMesh(UIMesh& mesh) override;
    Ref<Texture> MainTexture() const override;

private:
    template<class T>
    void Set(T& stored, const T& value) {
        if (Change(stored, value)) Outdate();
    }
    void Outdate();
    TextStyle Style() const;
    // color(look, height above the baseline) returns the colour of a corner.
    template<class Color>
    void AddGlyphs(UIMesh& mesh, float outwards, Vec2 offset, Color color) const;

    std::string text_;
    bool wasSet_ = false;
    Ref<Font> font_;
    float size_ = 40, lineSpacing_ = 1.2f;
    TextAlign align_ = TextAlign::Center;
    TextVerticalAlign verticalAlign_ = TextVerticalAlign::Middle;
    TextFit fit_ = TextFit::None;
    bool wrap_ = true, richText_ = true;
    // Each line blends from the graphic's colour at the top of its capitals to this one at the baseline. If this one is
    // transparent, there is no blend.
    engine::Color lowColor_{0, 0, 0, 0};

    // The layout and what it was made for. layoutFonts_ is 0 if the text has changed since.
    mutable TextLayout layout_;
    mutable Vec2 layoutBox_;
    mutable std::uint32_t layoutFonts_ = 0;

    BOOST_DESCRIBE_CLASS(Text, (Graphic), (), (),
                         (text_, font_, size_, lineSpacing_, align_, verticalAlign_, fit_, wrap_, richText_, lowColor_))
};

// Called each frame before the layout: redraws all texts after a change of fonts or language.
void RefreshTexts();

}
