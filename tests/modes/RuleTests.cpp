#include "modes/level/LevelConst.hpp"
#include "modes/services/ServerTimeModule.hpp"
#include "modes/shared/GameDefine.hpp"
#include <gtest/gtest.h>

namespace Proj_morlu {
namespace {

TEST(SecondGameRules, GoldIsShownShort) {
    const std::pair<std::int64_t, const char*> cases[] = {{-50'000, "-50000"},
                                                          {9'999, "9999"},
                                                          {10'000, "10K"},
                                                          {9'999'999, "9999K"},
                                                          {10'000'000, "10M"},
                                                          {9'999'999'999, "9999M"},
                                                          {10'000'000'000, "10B"},
                                                          {99'999'999'999'999, "99T"},
                                                          {std::numeric_limits<std::int64_t>::max(), "9223P"}};
    for (const auto& [gold, text] : cases) EXPECT_EQ(GameDefine::LongToString(gold), text);
}

TEST(SecondGameRules, EnemiesStandCellByCell) {
    LevelConfig level;
    level.enemyConfig = "1001;0;x;\n0;0; 2001;0;;\n";
    auto enemies = LevelConst::GetCharacterGridDatas(&level);
    ASSERT_EQ(enemies.size(), 2u);
    EXPECT_EQ(enemies[0].gridIndex, (Cell{0, 0}));
    EXPECT_EQ(enemies[1].characterId, 2001);
    EXPECT_EQ(enemies[1].gridIndex, (Cell{1, 0}));
    EXPECT_TRUE(LevelConst::GetCharacterGridDatas(nullptr).empty());
}

TEST(SecondGameRules, TimeApartIsNeverNegative) {
    EXPECT_EQ(ServerTimeModule::GetTimeSecond(std::int64_t(1'000), 8'999), 7);
    EXPECT_EQ(ServerTimeModule::GetTimeSecond(std::int64_t(8'999), 1'000), 7);
    EXPECT_EQ(ServerTimeModule::GetTimeSecond(std::int64_t(0), 9'000'000'000'000'000), std::numeric_limits<int>::max());
}

}
}
