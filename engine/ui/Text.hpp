#pragma once
#include "engine/text/TextLayout.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/LayoutPart.hpp"

namespace engine {

// Shows a text in its rectangle.
//
//     Ref<Text> title = node->Add<Text>();
//     title->SetFont(display);
//     title->SetText("Capture <color=#FFD84A>3</color> towers");
//
// Its mesh is one quad for each visible glyph, line by line. Edges and shadows are components beside it
// (engine/ui/Outline.hpp).
class Text : public Graphic, public LayoutPart {
public:
    const std::string& GetText() const { return text_; }
    void SetText(std::string text);
    // Whether code has given it one, not only its template.
    bool WasSet() const { return wasSet_; }
    // After every real change of the text, also one that a handler makes.
    Event<void()> textChanged;

    // None draws nothing.
    Ref<Font> GetFont() const { return font_; }
    void SetFont(Ref<Font> font) { Set(font_, font); }
    // TextStyle tells what these mean; templates set the others.
    float Size() const { return size_; }
    void SetSize(float size) { Set(size_, size); }
    void SetLineSpacing(float sizes) { Set(lineSpacing_, sizes); }
    TextAlign Align() const { return align_; }
    void SetWrap(bool wrap) { Set(wrap_, wrap); }
    void SetRichText(bool richText) { Set(richText_, richText); }

    // How it stands in its rectangle now.
    const TextLayout& Layout() const;

    WantedSize Wanted(Axis axis) const override;

    // The letters once more in one colour, for what lies behind them.
    struct Layer {
        engine::Color color;
        // How far outwards and where to they are moved, in units of the full text size.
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
    // color(look, height above the base line) answers the colour of a corner.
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
    // Each line blends from the graphic's colour at the top of its capitals to this one at the base line; a transparent
    // one changes nothing.
    engine::Color lowColor_{0, 0, 0, 0};

    // The layout, and what it was made for; 0: the text has changed since.
    mutable TextLayout layout_;
    mutable Vec2 layoutBox_;
    mutable std::uint32_t layoutFonts_ = 0;

    BOOST_DESCRIBE_CLASS(Text, (Graphic), (), (),
                         (text_, font_, size_, lineSpacing_, align_, verticalAlign_, fit_, wrap_, richText_, lowColor_))
};

// A step of the frame, before layout: after a change of fonts or language all texts are drawn again.
void RefreshTexts();

}
