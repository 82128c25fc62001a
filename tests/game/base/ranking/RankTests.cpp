#include "engine/time/Clock.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "support/TestContent.hpp"
#include <gmock/gmock.h>
#include <set>

namespace Proj_vekt {
namespace {

struct RankTest : ContentTest {
    ConfigMgr& config = ConfigMgr::Instance();
    Ref<RankManager> saved;

    RankTest() {
        config.newRankSettingConfig = {.intPlayerRank = 20000,
                                       .HM_UpPlayerNum = 3,
                                       .HM_LowPlayerNum = 2,
                                       .HM_RankGapRag = {60, 240},
                                       .GM_RankGapRe = {40, 160},
                                       .rankSliderT = 1800};
        config.dicAIName.Clear();
        config.dicCountryConfig.Clear();
        config.dicRankSub.Clear();
        for (int id = 1; id <= 9; ++id) config.dicAIName.Add(id, {.id = id, .en = "n" + std::to_string(id)});
        for (int id = 1; id <= 12; ++id)
            config.dicCountryConfig.Add(id, {id, 2, "f" + std::to_string(id), {"C" + std::to_string(id)}});
        config.dicRankSub.Add(1, {1, 100, {25, 25}});
        config.dicRankSub.Add(2, {2, 22000, {12, 12}});
        config.dicLargeNum.Clear();
        config.dicLargeNum.Add(3, {3, "K"});
        config.dicLargeNum.Add(6, {6, "M"});
        BigNumExtension::SetBigNumSymbol(config.GetLargNum());
        SetLocalNow(Date(2024, 3, 1));
        Load();
    }
    ~RankTest() override {
        RankControl::I().Drop();
        FollowSystemClock();
    }

    void Load() {
        DataManagerPool::Instance().OnRelease();
        DataManagerPool::Instance().AddModel(std::make_unique<RankManager>());
        saved = DataManagerPool::Instance().GetModel<RankManager>();
    }
    // Makes the same call as the victory screen, and returns the ranks of its rows.
    std::vector<int> Climb(int rank, int rows, int below) {
        RankControl& ranking = RankControl::I();
        ranking.randomDatasInGameSettle = {};
        ranking.SetCurPlayerRank(rank);
        UpdateManager::Instance()->StartRoutine(ranking.InitRandomRankData(rows, below));
        for (int i = 0; i < 5; ++i) RunFrame(0.02);
        return ranking.randomDatasInGameSettle.Keys();
    }
};

TEST_F(RankTest, SavesTheScoreWithTheDigitsThatAreShown) {
    for (auto [text, digits] : {std::pair("150", "15000"),
                                {"0", "000"},
                                {"999", "99900"},
                                {"", ""},
                                {"1.23K", "123000"},
                                {"1.5K", "150000"},
                                {"1.06K", "106000"},
                                {"1.11K", "111000"},
                                {"123K", "12300000"},
                                {"0.05", "5"},
                                {"1.234", "123"},
                                {"12x", "1200"},
                                {"x", "000"}})
        EXPECT_EQ(RankManager::DisplayTextToDigits(text), digits) << text;

    EXPECT_EQ(saved->rankData.playerCurRank, 20000);
    for (auto [score, kept] : {std::pair(99900, 99900), {123400, 123000}, {12345600, 12300000}, {0, 0}}) {
        RankControl::I().CurPlayerScore = score;
        Load();
        EXPECT_EQ(RankControl::I().CurPlayerScore, kept);
    }
}

TEST_F(RankTest, TheRankFallsOnceADay) {
    auto fallen = [&](Date now) {
        SetLocalNow(now);
        int before = saved->rankData.playerCurRank;
        Load();
        return saved->rankData.playerCurRank - before;
    };
    EXPECT_EQ(fallen(Date(2024, 3, 1)), 0);
    EXPECT_THAT(fallen(Date(2024, 3, 4)), testing::AllOf(testing::Ge(120), testing::Le(177)));
    EXPECT_EQ(fallen(Date(2024, 3, 4)), 0);
    EXPECT_THAT(fallen(Date(2025, 1, 3)), testing::AllOf(testing::Ge(40), testing::Le(59)));
    RankControl::I().DecRank(100);
    EXPECT_EQ(saved->rankData.playerCurRank, 22000);
}

TEST_F(RankTest, AVictoryMovesThePlayerUp) {
    RankControl& ranking = RankControl::I();
    ranking.CurPlayerScore = 80000;
    ranking.AddScore();
    EXPECT_EQ(ranking.LastLevelScore, 80000);

    std::vector<int> expected;
    for (int rank = 5002; rank >= 4985; --rank) expected.push_back(rank);
    EXPECT_EQ(Climb(5000, 9, 2), expected);
    EXPECT_EQ(ranking.CurPlayerRank(), 4988);
    EXPECT_EQ(*ranking.randomDatasInGameSettle.Find(5000), "country_com;" + ranking.PlayerName() + ";800");
    // Scores fall with each rank.
    int lastScore = 0;
    for (RankItemData row; ranking.TakeRow(row);) {
        if (row.score.ends_with("K")) break;
        EXPECT_GE(std::stoi(row.score), lastScore) << row.rankIndex;
        lastScore = std::stoi(row.score);
    }

    // To the top. The climb then starts further down than the player was.
    EXPECT_EQ(Climb(10, 8, 2).front(), 28);
    EXPECT_EQ(ranking.CurPlayerRank(), 1);
    EXPECT_EQ(ranking.lastRank(), 26);
    // Climbs at least as many places as the list has rows.
    Climb(5000, 20, 2);
    EXPECT_EQ(ranking.CurPlayerRank(), 4980);

    ranking.CurPlayerScore = 5000;
    ranking.ReduceScore();
    EXPECT_EQ(ranking.CurPlayerScore, 0);
}

TEST_F(RankTest, MadeUpPlayersAreDifferent) {
    std::vector<std::string> players = ConfigHelper::RandAIInfo(60, true);
    EXPECT_EQ(std::set(players.begin(), players.end()).size(), 60u);
    for (const std::string& player : players) {
        EXPECT_FALSE(player.starts_with("f1;") || player.starts_with("f10;")) << player;
        EXPECT_FALSE(player.ends_with("n9")) << player;
    }
    EXPECT_THROW(ConfigHelper::RandAIInfo(200, false), Error);
}

TEST_F(RankTest, AnswersQuestionsToTheTables) {
    EXPECT_EQ(ConfigHelper::GetCountryFlag("C3"), "f3");
    EXPECT_EQ(ConfigHelper::GetCountryFlag("zz"), "icon_country");
    for (auto [symbol, zeros] : {std::pair("K", 3), {"M", 6}, {"", -1}, {"?", -1}})
        EXPECT_EQ(ConfigHelper::GetMagByMagName(symbol), zeros);
    for (auto [rank, places] : {std::pair(100, 25), {101, 12}, {50000, 12}})
        EXPECT_EQ(ConfigHelper::GetRandomRankDownNum(rank), places);
    for (auto [name, isPlayer] : {std::pair("us;YOU", true), {"我", true}, {"us;you", false}, {"YOU;Emma", false}})
        EXPECT_EQ(ConfigHelper::IsPlayerName(name), isPlayer) << name;
    Date date;
    EXPECT_TRUE(ConfigHelper::TryParseStringToDateInt("20240229235958", date));
    EXPECT_EQ(date, Date(2024, 2, 29, 23, 59, 58));
    for (const char* text : {"2024-02-29 23:59:58", "20240229", "20240230000000"})
        EXPECT_FALSE(ConfigHelper::TryParseStringToDateInt(text, date)) << text;

    // A name may contain the separator.
    RankItemData row;
    row.Read(7, "us;a;b;1.2K");
    EXPECT_EQ(row.name, "a;b");
    EXPECT_EQ(row.score, "1.2K");
}

}
}
