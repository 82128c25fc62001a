#include "engine/text/TextLayout.hpp"
#include "support/TestFonts.hpp"
#include <algorithm>
#include <gtest/gtest.h>

using namespace engine;

namespace {

const TextStyle Plain{.font = TestFonts::Get().display, .size = 40, .align = TextAlign::Start};

// The text of each line.
std::vector<std::string> Lines(const std::string& text, const TextLayout& layout) {
    std::vector<std::size_t> starts{text.size()}; // from the last line to the first
    for (std::size_t i = layout.Lines().size(); i-- > 0;) {
        const TextLayout::Line& line = layout.Lines()[i];
        std::size_t start = starts.back();
        for (const TextLayout::Glyph& glyph : layout.Glyphs().subspan(line.firstGlyph, line.glyphCount))
            start = std::min<std::size_t>(start, glyph.source);
        starts.push_back(start);
    }
    std::ranges::reverse(starts);
    std::vector<std::string> lines;
    for (std::size_t i = 0; i + 1 < starts.size(); ++i) {
        std::string line = text.substr(starts[i], starts[i + 1] - starts[i]);
        while (line.ends_with(' ') || line.ends_with('\n') || line.ends_with('\r')) line.pop_back();
        lines.push_back(line);
    }
    return lines;
}

TEST(TextLayout, LinesBreakWhereReadersExpectIt) {
    struct Case {
        std::string text;
        // The box is slightly wider than this part of the text.
        std::string width;
        std::vector<std::string> lines;
    };
    const std::string noBreak = "\u00A0";
    const Case cases[] = {
        {"Capture all towers", "Capture all", {"Capture all", "towers"}},
        {"Capture all" + noBreak + "towers", "Capture all", {"Capture", "all" + noBreak + "towers"}},
        {"One\nTwo\r\n\nFour", "Four and more", {"One", "Two", "", "Four"}},
        {"To Donaudampfschiff", "Donaudam", {"To", "Donaudam", "pfschiff"}},
        // Chinese has no spaces. A line never begins with a closing mark, and numbers aren't split.
        {"占领敌人的塔楼，胜利！", "占领敌人的塔楼", {"占领敌人的塔", "楼，胜利！"}},
        {"等着你的是12480金币", "等着你的是12", {"等着你的是", "12480金币"}},
        // Neither has Thai: only a dictionary knows its words.
        {"ส่งทหารจากหอคอยใกล้เคียง", "ส่งทหารจากหอค", {"ส่งทหารจาก", "หอคอยใกล้เคียง"}},
    };
    for (const Case& each : cases) {
        TextLayout layout;
        layout.Set(each.text, Plain, {MeasureText(each.width, Plain).x + 1, 400});
        EXPECT_EQ(Lines(each.text, layout), each.lines) << each.text;
    }
}

// Even after groups around it have added to its width and subtracted the same again.
TEST(TextLayout, ATextAsWideAsItsBoxStaysInOneLine) {
    for (int level = 1; level < 100; ++level) {
        const std::string text = "Finish level " + std::to_string(level) + " first";
        TextLayout layout;
        layout.Set(text, Plain, {MeasureText(text, Plain).x + 112 - 112, 400});
        EXPECT_EQ(layout.Lines().size(), 1u) << text;
    }
}

TEST(TextLayout, ALetterMayStandOutOfANarrowBox) {
    TextLayout layout;
    layout.Set("WWW", Plain, {1, 40});
    EXPECT_EQ(layout.Lines().size(), 3u);
}

TEST(TextLayout, TagsChangeTheLookAndTakeNoRoom) {
    TextLayout layout;
    std::string text = "I <3 <b>big</b> <color=#FF8000>or<size=80>ange</size></color> <color=nothing>";
    layout.Set(text, Plain, {2000, 100});
    auto at = [&](const char* part) -> const TextLayout::Glyph& {
        std::size_t source = text.find(part);
        for (const TextLayout::Glyph& glyph : layout.Glyphs())
            if (glyph.source == source) return glyph;
        throw Error("not shown");
    };
    EXPECT_EQ(layout.Look(at("<3")), TextLook());
    EXPECT_TRUE(layout.Look(at("big")).bold);
    EXPECT_EQ(layout.Look(at("or<")).color, (Pixel{255, 128, 0, 255}));
    EXPECT_FLOAT_EQ(at("ange").em, 2 * at("or<").em);
    EXPECT_EQ(layout.Look(at("<color=nothing>")), TextLook());
    EXPECT_FLOAT_EQ(MeasureText("<b>big</b> <color=red>towers</color>", Plain).x, MeasureText("big towers", Plain).x);

    TextStyle plain = Plain;
    plain.richText = false;
    EXPECT_GT(MeasureText("<b>big</b>", plain).x, MeasureText("<b>big</b>", Plain).x + 50);
}

TEST(TextLayout, MarksStandOnTheirLetters) {
    // The same letter as one character or with two separate marks; a Thai letter with a vowel and a tone mark above it.
    EXPECT_FLOAT_EQ(MeasureText("\u1EA5", Plain).x, MeasureText("a\u0302\u0301", Plain).x);
    EXPECT_FLOAT_EQ(MeasureText("ที่", Plain).x, MeasureText("ท", Plain).x);
}

TEST(TextLayout, ArabicRunsFromTheRightWithItsNumbersFromTheLeft) {
    std::string text = "المستوى 24 (صعب)";
    TextLayout layout;
    layout.Set(text, Plain, {1000, 100});
    auto x = [&](const char* part) {
        for (const TextLayout::Glyph& glyph : layout.Glyphs())
            if (glyph.source == text.find(part)) return glyph.origin.x;
        return -1.0f;
    };
    EXPECT_GT(x("ا"), x("2"));
    EXPECT_LT(x("2"), x("4"));
    EXPECT_GT(x("2"), x("("));
    EXPECT_GT(layout.Cursor(0).x, layout.Cursor(text.find("2")).x);
    EXPECT_NEAR(layout.Cursor(text.size()).x, layout.Lines()[0].left, 0.1f);
    // It starts at the right.
    EXPECT_NEAR(layout.Lines()[0].left + layout.Lines()[0].width, 1000, 0.1f);

    // A text without letters follows the language.
    layout.Set("12480", Plain, {1000, 100});
    EXPECT_FLOAT_EQ(layout.Lines()[0].left, 0);
    SetTextLanguage("ar", true);
    layout.Set("12480", Plain, {1000, 100});
    EXPECT_GT(layout.Lines()[0].left, 500);
    EXPECT_LT(layout.Glyphs()[0].source, layout.Glyphs()[1].source);
    SetTextLanguage("en");
}

TEST(TextLayout, TheCursorStandsBeforeACharacterOrAtTheEnd) {
    TextLayout layout;
    layout.Set("ab \n", Plain, {1000, 200});
    EXPECT_FLOAT_EQ(layout.Cursor(0).x, 0);
    EXPECT_FLOAT_EQ(layout.Cursor(1).x, MeasureText("a", Plain).x);
    EXPECT_FLOAT_EQ(layout.Cursor(4).x, 0);
    EXPECT_LT(layout.Cursor(4).y, layout.Cursor(1).y);
    layout.Set("ab ", Plain, {1000, 200});
    EXPECT_FLOAT_EQ(layout.Cursor(3).x, MeasureText("ab ", Plain).x);
}

TEST(TextLayout, LabelsShrinkThenTakeTwoLinesThenShrinkOn) {
    TextStyle style = Plain;
    style.fit = TextFit::Label;
    style.size = 50;
    float full = MeasureText("Double reward", style).x;
    struct Case {
        const char* text;
        Vec2 box; // the width relative to that of the whole text
        float scale;
        std::size_t lines;
    };
    const Case cases[] = {
        {"Double reward", {1.1f, 100}, 1, 1},
        {"Double reward", {0.85f, 100}, 0.85f, 1},
        {"Double reward", {0.7f, 100}, 0.74f, 2},
        {"Double reward", {0.7f, 60}, 0.7f, 1}, // too low for two lines
        {"Double\u00A0reward", {0.7f, 100}, 0.7f, 1},
        {"Double\u00A0reward", {0.3f, 100}, 0.6f, 1}, // sticks out rather than becoming too small
    };
    for (const Case& each : cases) {
        TextLayout layout;
        layout.Set(each.text, style, {each.box.x * full, each.box.y});
        EXPECT_NEAR(layout.Scale(), each.scale, 0.01f) << each.box.x << " " << each.box.y;
        EXPECT_EQ(layout.Lines().size(), each.lines) << each.box.x << " " << each.box.y;
    }
}

TEST(TextLayout, ParagraphsShrinkUntilTheyFit) {
    TextStyle style = Plain;
    style.fit = TextFit::Box;
    std::string text = "Capture the enemy's towers before the time runs out";
    TextLayout layout;
    layout.Set(text, style, {400, 130});
    EXPECT_LT(layout.Scale(), 1);
    EXPECT_GT(layout.Scale(), 0.65f);
    EXPECT_LE(layout.Extent().y, 130);
    for (const TextLayout::Line& line : layout.Lines()) EXPECT_LE(line.width, 400);
    layout.Set(text, style, {400, 400});
    EXPECT_EQ(layout.Scale(), 1);
}

TEST(TextLayout, TheMiddleOfTheCapitalsIsTheMiddleOfTheBox) {
    TextStyle style = Plain;
    for (Ref<Font> font : {TestFonts::Get().latin, TestFonts::Get().chinese}) {
        style.font = font;
        TextLayout layout;
        layout.Set("H", style, {200, 100});
        EXPECT_NEAR(layout.Lines()[0].baseline + layout.CapHeight() / 2, 50, 0.01f);
        EXPECT_NEAR(layout.CapHeight(), 40 * 0.68f, 1);
    }
}

TEST(Font, LettersComeFromTheBestFontThatHasThem) {
    TestFonts& fonts = TestFonts::Get();
    const FontFace *latin = fonts.latin->MainFace(), *arabic = fonts.arabic->MainFace(), *thai = fonts.thai->MainFace();
    FontOptions options{.fallbacks = {"not loaded", "baloo"}};
    options.languages["Th"] = {"mitr"};
    Ref<Font> display = new Font("display", "", options);
    EXPECT_EQ(display->FaceFor('A'), latin);
    EXPECT_EQ(display->FaceFor(U'ก'), thai);

    SetTextLanguage("Th");
    EXPECT_EQ(display->FaceFor('A'), thai);
    SetTextLanguage("en");
    display->SetFallbackNames({"bhaijaan"});
    EXPECT_EQ(display->FaceFor('A'), arabic);
    Bury(*display);

    EXPECT_FLOAT_EQ(fonts.latin->Advance('W', 40), MeasureText("W", Plain).x);
    EXPECT_THROW(new Font("damaged", "no font"), Error);
}

}
