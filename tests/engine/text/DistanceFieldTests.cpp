#include "engine/text/DistanceField.hpp"
#include "support/TestFonts.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

// In texels: positive inside.
float DistanceAt(const DistanceField& field, int x, int y) {
    std::uint8_t value = field.texels[static_cast<std::size_t>((y - field.bottom) * field.width + x - field.left)];
    return value / 255.0f * (DistanceField::Outside + DistanceField::Inside) - DistanceField::Outside;
}

std::vector<GlyphEdge> Square(float left, float bottom, float right, float top) {
    Vec2 a{left, bottom}, b{left, top}, c{right, top}, d{right, bottom};
    return {{a, b}, {b, c}, {c, d}, {d, a}};
}

TEST(DistanceField, TellsHowFarTheEdgeIs) {
    DistanceField field = DrawDistances(Square(0, 0, 1, 1));
    EXPECT_NEAR(DistanceAt(field, 0, 24), 0.5f, 0.05f);
    EXPECT_NEAR(DistanceAt(field, -6, 24), -5.5f, 0.05f);
    EXPECT_NEAR(DistanceAt(field, -3, -4), -std::hypot(2.5f, 3.5f), 0.05f);
}

// Letters are built from strokes that overlap, touch and share edges; none of that may show.
TEST(DistanceField, StrokesJoin) {
    std::vector<GlyphEdge> letter = Square(0, 0, 0.5f, 1);
    for (const std::vector<GlyphEdge>& stroke : {Square(0.25f, 0.4f, 1, 0.6f), Square(0, 0.8f, 0.5f, 1.2f)})
        letter.insert(letter.end(), stroke.begin(), stroke.end());
    DistanceField field = DrawDistances(letter);
    EXPECT_GE(DistanceAt(field, 12, 24), DistanceField::Inside - 0.1f);
    EXPECT_GE(DistanceAt(field, 12, 48), DistanceField::Inside - 0.1f);
    // Side by side, without overlapping.
    letter = Square(0, 0, 0.5f, 1);
    std::vector<GlyphEdge> next = Square(0.5f, 0, 1, 1);
    letter.insert(letter.end(), next.begin(), next.end());
    EXPECT_GE(DistanceAt(DrawDistances(letter), 24, 24), DistanceField::Inside - 0.1f);

    for (const Ref<Font>& font : {TestFonts::Get().latin, TestFonts::Get().chinese})
        for (char32_t character : U"AEHILTR1hou占领塔楼胜利")
            if (std::uint32_t glyph = font->MainFace()->GlyphOf(character)) {
                DistanceField drawn = DrawDistances(font->MainFace()->Edges(glyph));
                float steepest = 0;
                for (std::size_t i = 1; i < drawn.texels.size(); ++i)
                    if (i % drawn.width)
                        steepest = std::max(steepest, std::abs(drawn.texels[i] * 1.0f - drawn.texels[i - 1]));
                // From one texel to the next, the distance changes by one texel at most.
                EXPECT_LE(steepest, 255 / (DistanceField::Outside + DistanceField::Inside) + 1)
                    << std::uint32_t(character);
            }
}

}
