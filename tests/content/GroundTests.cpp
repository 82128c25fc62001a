#include "engine/base/LineReader.hpp"
#include "tools/content/ground/Ground.hpp"
#include <gtest/gtest.h>

TEST(GroundTest, TellsTheLineOfAFault) {
    for (const char* text : {"sea 86DBE2 62C6DC\nband C5E27F", "shore 0 0 1 0 1 1 0 1\npatch grass at 0 0",
                             "shore 0 0 1 0 1 1 0 1\npatch C5E27F wide 3", "# two points\nshore 0 0 1 1"})
        try {
            content::BuildGround(text);
            ADD_FAILURE() << text;
        } catch (const engine::LineError& error) {
            EXPECT_EQ(error.line, 2) << error.what();
        }
}
