#include "engine/data/Files.hpp"
#include "support/TemporaryFolder.hpp"
#include "tools/content/pictures/Artist.hpp"
#include "tools/content/pictures/AtlasPacker.hpp"
#include "tools/content/pictures/Outline.hpp"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace content;
using engine::Pixel;

namespace {

Picture Filled(int width, int height, Pixel color) {
    return {width, height, std::vector<Pixel>(static_cast<std::size_t>(width * height), color)};
}

}

TEST(SpriteTest, OneLineCanStandForMany) {
    std::vector<std::string> names;
    for (const SpriteRecipe& sprite : ReadSprites("dot part dot\nbutton.* part button palette * each red blue"))
        names.push_back(sprite.name + " " + sprite.palette + " " + std::to_string(sprite.line));
    EXPECT_THAT(names, testing::ElementsAre("dot  1", "button.red red 2", "button.blue blue 2"));
}

TEST(SpriteTest, PackedPicturesLieSideBySide) {
    std::vector<Picture> pictures;
    for (int i = 0; i < 300; ++i)
        pictures.push_back(
            Filled(20 + i * 37 % 150, 20 + i * 53 % 190, {std::uint8_t(i % 256), std::uint8_t(i / 256), 9, 255}));
    PackedPages packed = PackPictures(pictures);
    EXPECT_LE(packed.pages.size(), 2u);
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Picture& page = packed.pages[packed.places[i].page];
        for (int y : {-1, 0, pictures[i].height}) // with a rim of its own colour
            for (int x : {-1, 0, pictures[i].width})
                EXPECT_EQ(page.At(packed.places[i].x + x, packed.places[i].y + y), pictures[i].pixels[0]);
    }
    EXPECT_THROW(PackPictures({Filled(3000, 10, {})}), engine::Error);
}

TEST(SpriteTest, OutlinesAreEvenAndDropBelow) {
    Picture picture = EmptyPicture(41, 41);
    picture.At(20, 20) = {255, 0, 0, 255};
    AddOutline(picture, {8, 4, {0, 0, 255, 255}});
    EXPECT_EQ(picture.At(20, 20), (Pixel{255, 0, 0, 255}));
    for (auto [x, y, seen] : std::vector<std::tuple<int, int, bool>>{{28, 20, true},
                                                                     {30, 20, false},
                                                                     {20, 28, true},
                                                                     {20, 30, false},
                                                                     {20, 8, true},
                                                                     {20, 6, false},
                                                                     {25, 25, true},
                                                                     {27, 27, false}})
        EXPECT_EQ(picture.At(x, y).a > 127, seen) << x << " " << y;
}

TEST(SpriteTest, DrawsPartsInTheirPaletteWithTheirBorders) {
    Import import(fs::current_path(), "");
    Artist artist(import);
    SpriteRecipe button = ReadSprites("b part button palette red")[0];
    Picture picture = artist.Draw(button);
    EXPECT_EQ(picture.width, 120);
    EXPECT_EQ(picture.height, 136);
    EXPECT_EQ(picture.At(60, 1), (Pixel{0x75, 0x10, 0x2C, 255})); // the line of the red palette
    EXPECT_EQ(picture.At(0, 0).a, 0);
    engine::SpriteBorder border = artist.BorderOf(button);
    EXPECT_EQ(border.top, 56);
    EXPECT_EQ(border.bottom, 64);

    for (std::string wrong : {"b part button", "b part button palette rosy", "b icon no-such-thing size 64",
                              "b icon pig", "b drawing pig size 64", "b model soldier_normal/hat size 64"})
        EXPECT_THROW(artist.Draw(ReadSprites(wrong)[0]), engine::Error) << wrong;
}

TEST(SpriteTest, PaintedPicturesTakeThePlaceOfDrawings) {
    TemporaryFolder place;
    fs::create_directories(place.path + "/content/pictures/parts");
    fs::create_directories(place.path + "/content/pictures/icons");
    fs::create_directory_symlink(fs::current_path() / "content/node_modules", place.path + "/content/node_modules");
    auto source = [&](const std::string& file, const std::string& text) {
        engine::WriteFile(place.path + "/content/" + file, text);
    };
    source("theme.json", R"({"palettes": {"red": {"face": "#FF0000"}, "blue": {"face": "#0000FF"}}})");
    source(
        "pictures/parts/bar.svg",
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="20" height="10"><rect width="20" height="10" fill="{face}"/></svg>)");
    source("pictures/parts/bar.blue.png", engine::EncodePng(Filled(40, 20, {9, 99, 199, 255})));
    source("pictures/icons/pig.png",
           engine::EncodePng(Filled(8, 8, {1, 2, 3, 255})) + std::string(8 << 20, ' ')); // large
    source("pictures/icons/cow.png", engine::EncodePng(Filled(8, 9, {})));
    source("pictures/icons/hen.svg", // as drawing programs write it
           R"(<?xml version="1.0"?><svg xmlns="http://www.w3.org/2000/svg" xmlns:editor="urn:editor" width="8mm" )"
           R"(height="8mm" viewBox="0 0 2 2" fill="#0000FF"><editor:view/><rect width="2" height="2"/></svg>)");
    source("pictures/icons/web.svg", // as they write it for web pages
           R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 4"><circle r="9" fill="red"/></svg>)");

    Import import(place.path, "");
    auto draw = [&](const std::string& line) { return Artist(import).Draw(ReadSprites(line)[0]); };
    Picture bar = draw("a part bar palette blue");
    EXPECT_EQ(bar.width, 20); // as wide as the drawing, whose borders it gets
    EXPECT_EQ(bar.At(10, 5), (Pixel{9, 99, 199, 255}));
    EXPECT_EQ(draw("a part bar palette red").At(10, 5), (Pixel{255, 0, 0, 255}));
    EXPECT_EQ(draw("a icon pig size 64").At(32, 32), (Pixel{1, 2, 3, 255}));
    EXPECT_THROW(draw("a icon cow size 64"), engine::Error);
    EXPECT_EQ(draw("a icon hen size 64").At(60, 60), (Pixel{0, 0, 255, 255}));
    EXPECT_EQ(draw("a icon web size 64").At(60, 60), (Pixel{255, 0, 0, 255}));
    EXPECT_THAT(import.problems, testing::IsEmpty());
    source("pictures/parts/bar.png", "");
    draw("a part bar palette red");
    EXPECT_THAT(import.problems, testing::SizeIs(1)); // it would look like blue
}
