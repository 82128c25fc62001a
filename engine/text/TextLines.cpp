#include "engine/text/TextLines.hpp"
#include "engine/base/Text.hpp"
#include "engine/text/ThaiWords.hpp"
#include <algorithm>

namespace engine {
namespace {

// A text must fit into a box of its own width, despite rounding.
constexpr float Rounding = 0.01f;

// A place within a word where a line can end if necessary.
struct Place {
    std::uint32_t item, glyph; // the first one of the next line
    float width;               // of all before it
    bool good;                 // between two whole syllables or signs
};

// Scripts without blanks between words: Thai, Lao, Burmese, Khmer; Chinese, Japanese.
bool WrapsAnywhere(char32_t c) {
    return (c >= 0x0E00 && c < 0x0F00) || (c >= 0x1000 && c < 0x10A0) || (c >= 0x1780 && c < 0x1800) ||
           (c >= 0x2E80 && c < 0xA000) || (c >= 0xF900 && c < 0xFB00) || (c >= 0xFF00 && c < 0xFFF0) || c >= 0x20000;
}

// Whether a line may end here, in scripts without blanks: never before a character that closes or ends something, nor
// after one that opens something.
bool IsGoodBreak(char32_t before, char32_t after) {
    static constexpr std::u32string_view Opening = U"([{“‘《〈「『【〔（［｛เแโใไ$￥";
    static constexpr std::u32string_view Closing =
        U")]}”’》〉」』】〕）］｝,.!?:;%、。，．！？：；％…・ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮะาำๅๆฯ";
    return (WrapsAnywhere(before) || WrapsAnywhere(after)) && Opening.find(before) == Opening.npos &&
           Closing.find(after) == Closing.npos;
}

std::vector<Place> FindPlaces(const std::string& plain, std::span<const TextItem> word) {
    std::vector<Place> places;
    std::size_t start = word.front().start;
    std::vector<std::size_t> thaiWords =
        FindThaiWords(std::string_view(plain).substr(start, plain.find_first_of(" \n", start) - start));
    float width = 0;
    char32_t before = 0;
    for (std::uint32_t i = 0; i < word.size(); ++i) {
        const TextItem& item = word[i];
        std::uint32_t last = UINT32_MAX;
        for (std::uint32_t step = 0; step < item.endGlyph - item.firstGlyph; ++step) {
            std::uint32_t number = item.FromRight() ? item.endGlyph - 1 - step : item.firstGlyph + step;
            const ShapedWord::Glyph& glyph = item.word->glyphs[number];
            if (glyph.character != last) {
                std::size_t at = item.start + glyph.character;
                char32_t after = NextCharacter(plain, at);
                bool good = IsGoodBreak(before, after);
                if (good && IsThai(before) && IsThai(after) && !thaiWords.empty())
                    good = std::ranges::binary_search(thaiWords, item.start + glyph.character - start);
                if (before) places.push_back({i, item.FromRight() ? number + 1 : number, width, good});
                // Strictly, the glyph's last character comes before the next place, but marks don't matter.
                before = after;
                last = glyph.character;
            }
            width += glyph.advance * item.em;
        }
    }
    return places;
}

// The last good place up to this width. With `inNeed`, any place will do, even one that is too far.
const Place* FindLast(const std::vector<Place>& places, float width, bool inNeed) {
    const Place* last = nullptr;
    for (const Place& place : places)
        if (place.width <= width ? place.good || inNeed : inNeed && !last) last = &place;
    return last;
}

float WidthOf(std::span<const TextItem> items) {
    float width = 0;
    for (const TextItem& item : items) width += item.width;
    return width;
}

// Cuts off the glyphs before this one, in reading order, and returns them as an item.
TextItem CutOff(TextItem& item, std::uint32_t glyph) {
    TextItem before = item;
    if (item.FromRight())
        before.firstGlyph = item.endGlyph = glyph;
    else
        before.endGlyph = item.firstGlyph = glyph;
    before.width = 0;
    for (std::uint32_t i = before.firstGlyph; i < before.endGlyph; ++i)
        before.width += before.word->glyphs[i].advance * before.em;
    item.width -= before.width;
    return before;
}

}

void TextLines::Set(const TextItems& text, float maximumWidth) {
    items.clear();
    lines.clear();
    torn = false;
    for (const TextItems::Paragraph& paragraph : text.paragraphs) {
        Break(text, paragraph, maximumWidth + Rounding);
        EndLine(paragraph, false);
    }
}

float TextLines::Width() const {
    float width = 0;
    for (const Line& line : lines) width = std::max(width, line.width);
    return width;
}

void TextLines::Add(std::span<const TextItem> word) {
    items.insert(items.end(), word.begin(), word.end());
    width_ += std::exchange(blanks_, 0.0f) + WidthOf(word);
}

void TextLines::EndLine(const TextItems::Paragraph& paragraph, bool goesOn) {
    if (goesOn)
        while (items.size() > LineStart() && items.back().blank) items.pop_back();
    lines.push_back({LineStart(), static_cast<std::uint32_t>(items.size()), goesOn ? width_ : width_ + blanks_,
                     paragraph.fromRight});
    width_ = blanks_ = 0;
}

void TextLines::Break(const TextItems& text, const TextItems::Paragraph& paragraph, float maximumWidth) {
    std::vector<TextItem> rest(text.items.begin() + paragraph.firstItem, text.items.begin() + paragraph.endItem);
    for (std::size_t i = 0; i < rest.size();) {
        if (rest[i].blank) {
            blanks_ += rest[i].width;
            items.push_back(rest[i++]);
            continue;
        }
        std::size_t end = i;
        while (end < rest.size() && !rest[end].blank) ++end;
        std::span word = std::span(rest).subspan(i, end - i);
        float wordWidth = WidthOf(word), room = maximumWidth - width_ - blanks_;
        if (wordWidth <= room) {
            Add(word);
            i = end;
            continue;
        }
        if (wordWidth <= maximumWidth) {
            EndLine(paragraph, true);
            continue;
        }

        // The word is wider than any line: it is broken where that is allowed, or else moved to a line of its own.
        std::vector<Place> places = FindPlaces(text.text.plain, word);
        const Place* place = FindLast(places, room, false);
        if (!place && items.size() > LineStart()) {
            EndLine(paragraph, true);
            continue;
        }
        if (!place) {
            place = FindLast(places, room, true);
            torn = true;
        }
        if (!place) { // a single letter
            Add(word);
            i = end;
            continue;
        }
        Add(word.first(place->item));
        TextItem& cut = word[place->item];
        if (place->glyph != (cut.FromRight() ? cut.endGlyph : cut.firstGlyph)) {
            TextItem before = CutOff(cut, place->glyph);
            Add({&before, 1});
        }
        i += place->item;
        EndLine(paragraph, true);
    }
}

}
