#include "engine/assets/Png.hpp"
#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Png, KeepsEveryPixelInItsPlace) {
    const Picture picture{2, 3, {{1, 2, 3, 4}, {5, 6, 7, 8}, {}, {255, 0, 0, 255}, {0, 9, 0, 128}, {0, 0, 7, 255}}};
    const std::string file = EncodePng(picture);
    const Picture read = DecodePng(file);
    EXPECT_EQ(read.width, 2);
    EXPECT_EQ(read.height, 3);
    EXPECT_EQ(read.pixels, picture.pixels);
    EXPECT_THROW(DecodePng("no picture"), Error);
    EXPECT_THROW(DecodePng(std::string_view(file).substr(0, file.size() / 2)), Error);
}

}
}
