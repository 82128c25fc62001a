#include "engine/text/TextItems.hpp"
#include "engine/base/Text.hpp"
#include <algorithm>
#include <fribidi.h>

namespace engine {
namespace {

// Letters that are read from right to left, and the control characters that reverse others.
bool RunsFromRight(char32_t c) {
    return (c >= 0x590 && c < 0x900) || (c >= 0xFB1D && c < 0xFE00) || (c >= 0xFE70 && c < 0xFF00) ||
           (c >= 0x10800 && c < 0x11000) || (c >= 0x1E800 && c < 0x1F000) || c == 0x200F || c == 0x202B ||
           c == 0x202E || c == 0x2067;
}

// Blanks at which a line may end. The zero width space (U+200B) marks such places within words.
bool IsBlank(char32_t character) {
    if (character < 0x80) return character == ' ' || character == '\t';
    return character == 0x200B ||
           (IsWhiteSpace(character) && character != 0xA0 && character != 0x2007 && character != 0x202F);
}

// Blanks and marks are drawn by the font of the letter before them, if it can.
bool KeepsFace(char32_t character, bool blank, const FontFace& face) {
    if (character < 0x300) return blank && face.GlyphOf(character);
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), character)) {
    case HB_UNICODE_GENERAL_CATEGORY_FORMAT: return true; // invisible
    case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
    case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK: return face.GlyphOf(character);
    default: return blank && face.GlyphOf(character);
    }
}

}

void TextItems::Set(std::string_view source, const Font& font, float size, bool tags) {
    text.Set(source, {}, tags);
    std::ranges::replace(text.plain, '\t', ' ');
    items.clear();
    paragraphs.clear();
    std::string_view plain = text.plain;
    for (std::size_t start = 0;;) {
        std::size_t end = std::min(plain.find('\n', start), plain.size());
        std::size_t last = end > start && end < plain.size() && plain[end - 1] == '\r' ? end - 1 : end;
        AddParagraph(static_cast<std::uint32_t>(start), static_cast<std::uint32_t>(last), font, size);
        if (end == plain.size()) return;
        start = end + 1;
    }
}

void TextItems::FindLevels(std::string_view paragraph, bool& fromRight) {
    levels_.clear();
    characters_.clear();
    bool mixed = TextRunsFromRight();
    for (std::size_t at = 0; at < paragraph.size();) {
        characters_.push_back(NextCharacter(paragraph, at));
        mixed = mixed || RunsFromRight(characters_.back());
    }
    if (!mixed || characters_.empty()) return;

    auto count = static_cast<FriBidiStrIndex>(characters_.size());
    std::vector<FriBidiCharType> types(characters_.size());
    std::vector<FriBidiBracketType> brackets(characters_.size());
    levels_.resize(characters_.size());
    fribidi_get_bidi_types(characters_.data(), count, types.data());
    // A sign belongs to its number: it stays in front of it when the text runs from right to left.
    for (std::size_t i = 0; i + 1 < types.size(); ++i)
        if (types[i] == FRIBIDI_TYPE_ES && types[i + 1] == FRIBIDI_TYPE_EN &&
            (i == 0 || types[i - 1] != FRIBIDI_TYPE_EN))
            types[i] = FRIBIDI_TYPE_EN;
    fribidi_get_bracket_types(characters_.data(), count, types.data(), brackets.data());
    // The first letter decides; a text without letters follows the language.
    FriBidiParType direction = TextRunsFromRight() ? FRIBIDI_PAR_WRTL : FRIBIDI_PAR_WLTR;
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels_.data()))
        levels_.clear();
    fromRight = FRIBIDI_IS_RTL(direction);
}

void TextItems::AddParagraph(std::uint32_t start, std::uint32_t end, const Font& font, float size) {
    std::string_view paragraph = std::string_view(text.plain).substr(start, end - start);
    bool fromRight = TextRunsFromRight();
    FindLevels(paragraph, fromRight);

    auto firstItem = static_cast<std::uint32_t>(items.size());
    std::uint32_t part = 0;
    TextItem item{};
    std::size_t itemStart = 0;
    auto close = [&](std::size_t itemEnd) {
        if (itemEnd == itemStart || !item.face) return;
        const ShapedWord& word =
            ShapeWord(*item.face, paragraph.substr(itemStart, itemEnd - itemStart), item.FromRight());
        item.word = &word;
        item.endGlyph = static_cast<std::uint32_t>(word.glyphs.size());
        item.start = start + static_cast<std::uint32_t>(itemStart);
        float wanted = text.parts[item.part].look.size;
        item.em = (wanted > 0 ? wanted : size) * item.face->scale;
        item.width = word.width * item.em;
        items.push_back(item);
    };

    std::size_t at = 0;
    for (std::size_t i = 0; i < characters_.size(); ++i) {
        std::size_t before = at;
        char32_t character = NextCharacter(paragraph, at);
        while (part + 1 < text.parts.size() && text.parts[part + 1].start <= start + before) ++part;

        TextItem next = item;
        next.part = part;
        next.level = levels_.empty() ? 0 : static_cast<std::uint8_t>(levels_[i]);
        next.blank = IsBlank(character);
        if (!item.face || !KeepsFace(character, next.blank, *item.face)) next.face = font.FaceFor(character);
        if (next.face != item.face || next.part != item.part || next.level != item.level || next.blank != item.blank) {
            close(before);
            item = next;
            itemStart = before;
        }
    }
    close(paragraph.size());
    paragraphs.push_back({firstItem, static_cast<std::uint32_t>(items.size()), fromRight});
}

}
