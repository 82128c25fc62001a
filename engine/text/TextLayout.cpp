#include "engine/text/TextLayout.hpp"
#include "engine/base/Text.hpp"
#include "engine/text/TextLines.hpp"
#include <algorithm>

namespace engine {
namespace {

// How far texts shrink, as fractions of their size; content/theme.json tells the designers the same under "fit".
constexpr float OneLine = 0.8f, TwoLines = 0.74f, Smallest = 0.6f;
// The spacing between the two lines of a label (wide for letters with stacked accents), and the height that they need.
constexpr float LabelSpacing = 1.04f, WideLabelSpacing = 1.2f, LabelHeight = 1.75f;
// In units; anything smaller is unreadable.
constexpr float SmallestSize = 26;
constexpr float Unlimited = 1e9f;

// A text while it is fitted into a box.
struct Fitting {
    const TextStyle& style;
    Vec2 box;
    TextItems items;
    TextLines lines;
    float scale = 1, spacing = 0;

    float SizeOf(const TextLines::Line& line) const {
        float size = line.firstItem == line.endItem ? style.size : 0;
        for (std::uint32_t i = line.firstItem; i < line.endItem; ++i)
            size = std::max(size, lines.items[i].em / lines.items[i].face->scale);
        return size * scale;
    }
    float Height() const {
        float height = 0;
        for (const TextLines::Line& line : lines.lines) height += SizeOf(line) * spacing;
        return height;
    }
};

float SmallestScale(const TextStyle& style) { return std::min(1.0f, std::max(Smallest, SmallestSize / style.size)); }

// The narrowest width at which the paragraph takes two lines; 0 if it has no blank to break at.
float WidthOfTwoLines(const TextItems& text) {
    float all = 0, best = 0, before = 0;
    for (const TextItem& item : text.items) all += item.width;
    for (const TextItem& item : text.items) {
        float wider = std::max(before, all - before - item.width);
        if (item.blank && before > 0 && (best == 0 || wider < best)) best = wider;
        before += item.width;
    }
    return best;
}

// Thai, and the vowels of Vietnamese.
bool HasTallLetters(std::string_view text) {
    for (std::size_t at = 0; at < text.size();) {
        char32_t letter = NextCharacter(text, at);
        if ((letter >= 0xE00 && letter < 0xE80) || (letter >= 0x1EA0 && letter < 0x1EFA)) return true;
    }
    return false;
}

void FitLabel(Fitting& fitting) {
    fitting.lines.Set(fitting.items, Unlimited);
    float width = fitting.lines.Width(), least = SmallestScale(fitting.style);
    if (width <= fitting.box.x) return;
    fitting.scale = fitting.box.x / width;
    if (fitting.scale >= OneLine) return;

    bool hasRoom = fitting.lines.lines.size() == 1 && fitting.box.y >= LabelHeight * fitting.style.size;
    float half = hasRoom ? WidthOfTwoLines(fitting.items) : 0;
    float scale = half > 0 ? std::min(TwoLines, fitting.box.x / half) : 0;
    if (half > 0 && (scale > fitting.scale || fitting.scale < least)) {
        fitting.lines.Set(fitting.items, half);
        fitting.scale = scale;
        fitting.spacing = HasTallLetters(fitting.items.text.plain) ? WideLabelSpacing : LabelSpacing;
    }
    fitting.scale = std::max(fitting.scale, least);
}

void FitBox(Fitting& fitting) {
    auto fits = [&](float scale) {
        fitting.scale = scale;
        fitting.lines.Set(fitting.items, fitting.style.wrap ? fitting.box.x / scale : Unlimited);
        return !fitting.lines.torn && fitting.lines.Width() * scale <= fitting.box.x + 0.01f &&
               fitting.Height() <= fitting.box.y;
    };
    float least = SmallestScale(fitting.style), most = 1;
    if (fits(most)) return;
    for (int step = 0; step < 6; ++step) {
        float middle = (least + most) / 2;
        (fits(middle) ? least : most) = middle;
    }
    fits(least);
}

// Puts the items of a line into the order in which they are shown: parts that are read from right to left are reversed,
// with everything nested in them, from the inside out.
void Reorder(std::vector<const TextItem*>& items) {
    int highest = 0;
    for (const TextItem* item : items) highest = std::max<int>(highest, item->level);
    for (int level = highest; level > 0; --level)
        for (std::size_t i = 0; i < items.size(); ++i) {
            std::size_t end = i;
            while (end < items.size() && items[end]->level >= level) ++end;
            std::reverse(items.begin() + static_cast<std::ptrdiff_t>(i),
                         items.begin() + static_cast<std::ptrdiff_t>(end));
            i = end;
        }
}

void Fit(Fitting& fitting) {
    fitting.spacing = fitting.style.lineSpacing;
    if (fitting.style.fit == TextFit::Label)
        FitLabel(fitting);
    else if (fitting.style.fit == TextFit::Box)
        FitBox(fitting);
    else
        fitting.lines.Set(fitting.items, fitting.style.wrap ? fitting.box.x : Unlimited);
}

}

void TextLayout::Set(std::string_view text, const TextStyle& style, Vec2 box) {
    glyphs_.clear();
    lines_.clear();
    looks_.clear();
    scale_ = 1;
    extent_ = {};
    const FontFace* face = style.font ? style.font->MainFace() : nullptr;
    if (!face) return;

    ForgetShapedWords();
    Fitting fitting{style, box};
    fitting.items.Set(text, *style.font, style.size, style.richText);
    const RichText& rich = fitting.items.text;
    Fit(fitting);
    scale_ = fitting.scale;
    capHeight_ = face->capHeight * face->scale * style.size * scale_;
    extent_ = {fitting.lines.Width() * scale_, fitting.Height()};
    for (const RichText::Part& part : rich.parts) looks_.push_back(part.look);

    float top = box.y;
    if (style.verticalAlign == TextVerticalAlign::Middle) top = (box.y + extent_.y) / 2;
    if (style.verticalAlign == TextVerticalAlign::Bottom) top = extent_.y;
    std::vector<const TextItem*> seen;
    for (const TextLines::Line& line : fitting.lines.lines) {
        float size = fitting.SizeOf(line), width = line.width * scale_;
        TextAlign align = style.align;
        if (align == TextAlign::Start) align = line.fromRight ? TextAlign::Right : TextAlign::Left;
        if (align == TextAlign::End) align = line.fromRight ? TextAlign::Left : TextAlign::Right;
        float left = align == TextAlign::Left ? 0 : align == TextAlign::Right ? box.x - width : (box.x - width) / 2;
        // The capitals are centred in the line.
        float baseline = top - (fitting.spacing + face->capHeight * face->scale) * size / 2;
        top -= fitting.spacing * size;

        seen.clear();
        for (std::uint32_t i = line.firstItem; i < line.endItem; ++i) seen.push_back(&fitting.lines.items[i]);
        Reorder(seen);
        auto firstGlyph = static_cast<std::uint32_t>(glyphs_.size());
        float x = left;
        for (const TextItem* item : seen) {
            const RichText::Part& part = rich.parts[item->part];
            float em = item->em * scale_;
            for (std::uint32_t i = item->firstGlyph; i < item->endGlyph; ++i) {
                const ShapedWord::Glyph& glyph = item->word->glyphs[i];
                glyphs_.push_back({item->face, glyph.id, part.source + item->start + glyph.character - part.start,
                                   Vec2(x, baseline) + glyph.offset * em, em, glyph.advance * em, item->part,
                                   item->FromRight()});
                x += glyph.advance * em;
            }
        }
        lines_.push_back({firstGlyph, static_cast<std::uint32_t>(glyphs_.size()) - firstGlyph, left, width, baseline});
    }
}

Vec2 TextLayout::Cursor(std::size_t source) const {
    if (lines_.empty()) return {};
    // Before the next character in reading order, else after the last one.
    const Glyph *next = nullptr, *last = nullptr;
    const Line *nextLine = nullptr, *lastLine = nullptr;
    for (const Line& line : lines_)
        for (const Glyph& glyph : Glyphs().subspan(line.firstGlyph, line.glyphCount)) {
            if (glyph.source >= source && (!next || glyph.source < next->source)) next = &glyph, nextLine = &line;
            if (!last || glyph.source > last->source) last = &glyph, lastLine = &line;
        }
    if (next) return {next->origin.x + (next->fromRight ? next->advance : 0), nextLine->baseline};
    if (lastLine == &lines_.back()) return {last->origin.x + (last->fromRight ? 0 : last->advance), lastLine->baseline};
    return {lines_.back().left, lines_.back().baseline};
}

Vec2 MeasureText(std::string_view text, const TextStyle& style, float maximumWidth) {
    TextStyle plain = style;
    plain.fit = TextFit::None;
    TextLayout layout;
    layout.Set(text, plain, {maximumWidth, 0});
    return layout.Extent();
}

}
