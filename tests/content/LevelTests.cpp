#include "engine/data/Files.hpp"
#include "support/TemporaryFolder.hpp"
#include "tools/content/levels/ImportLevel.hpp"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

TEST(LevelTest, TellsWhatWouldBeIgnored) {
    const TemporaryFolder folder;
    auto faults = [&](const std::string& towers) {
        engine::WriteFile(folder / "Level_1.Json", "{\"CampInfoCfgs\": [],\n\"StarInfoCfgs\": [" + towers + "]}");
        content::Import import("", folder / "Level_1.Json");
        content::ImportLevel(import);
        std::string told;
        for (const content::Problem& problem : import.problems)
            told += std::to_string(problem.line) + ": " + problem.text;
        return told;
    };
    const std::string player = R"({"pos": {}, "CampID": 1, "ShipID": 1})";
    EXPECT_EQ(faults(player), "");
    EXPECT_THAT(faults(R"({"pos": {}, "CampID": 1, "ShipID": 1, "StartScor": 5})"),
                testing::StartsWith("2: StarInfoCfg has no \"StartScor\""));
    EXPECT_EQ(faults(player + R"(, {"pos": {}, "CampID": 2, "ShipID": 1})"),
              "2: the camp 2 has no AIGrade: it would never act");
}
