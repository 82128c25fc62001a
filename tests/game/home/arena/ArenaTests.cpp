#include "engine/time/Date.hpp"
#include "framework/core/TimeHelper.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "support/TestContent.hpp"
#include <gmock/gmock.h>

namespace Proj_vekt {
namespace {

struct ArenaTest : ContentTest {
    ConfigMgr& config = ConfigMgr::Instance();
    ArenaControl& arena = ArenaControl::I();
    Ref<ArenaManager> saved;

    ArenaTest() {
        config.arenaConfig = {.unlockLevel = 15,
                              .seasonDurationDay = 14,
                              .aiCupRange = {12, -4},
                              .playinitCup = 1000,
                              .aiBaseNum = 300,
                              .initialCupLowerLimit = 1000,
                              .daymotivatCount = 3};
        config.dicAIName.Clear();
        config.dicCountryConfig.Clear();
        for (int id = 1; id <= 400; ++id) config.dicAIName.Add(id, {.id = id, .en = "n" + std::to_string(id)});
        for (int id = 1; id <= 12; ++id)
            config.dicCountryConfig.Add(id, {id, 2, "f" + std::to_string(id), {"C" + std::to_string(id)}});
        config.dicArenaInitAiSocre.Clear();
        config.dicArenaInitAiSocre.Add(1, {1, {1, 100}, 2600, 1800});
        config.dicArenaInitAiSocre.Add(2, {2, {101, 300}, 1800, 1000});
        config.dicArenaCupRange.Clear();
        config.dicArenaCupRange.Add(1, {1, {1, 100}, {20, 30}, {20, 30}, {7, 9}});
        config.dicArenaCupRange.Add(2, {2, {101, 300}, {30, 40}, {4, 8}, {1, 6}});
        config.dicArenaInheritance.Clear();
        config.dicArenaInheritance.Add(1, {1, 1101, 1000, "="});
        config.dicArenaInheritance.Add(2, {2, 5000, 250, "-"});
        config.dicArenaDailyReward.Clear();
        config.dicArenaDailyReward.Add(1, {1, {1, 300}, {}, {}});
        config.dicArenaSeasonReward.Clear();
        config.dicArenaSeasonReward.Add(1, {1, {1, 100}, {}, {}});
        SetLocalNow(Date(2040, 1, 1, 9));
        Start();
    }
    ~ArenaTest() override {
        arena.OnDispose();
        arena.Drop();
        ServerTimeModule::I().Drop();
        DataManagerPool::Instance().OnRelease();
        FollowSystemClock();
    }

    // Opens the game, perhaps again.
    void Start() {
        DataManagerPool& pool = DataManagerPool::Instance();
        pool.OnRelease();
        pool.AddModel(std::make_unique<AreanSeasonDataManager>());
        pool.AddModel(std::make_unique<ArenaManager>());
        saved = pool.GetModel<ArenaManager>();
        arena.OnDispose();
        arena.OnInit();
        arena.LateInit();
        for (int i = 0; i < 5; ++i) RunFrame(0.02);
    }
    void Refresh(Date day) { saved->OnDailyRefresh(TimeHelper::ToTimestampLong(day)); }
    // Ranks without gaps, cups in descending order, and the player exactly once.
    void ExpectLadder() {
        int players = 0;
        for (int rank = 1; rank <= 300; ++rank) {
            ArenaRow row = arena.GetRankPlayer(rank);
            ASSERT_EQ(row->rank, rank);
            if (rank > 1) ASSERT_LE(row->cn, arena.GetRankPlayer(rank - 1)->cn);
            players += row->IsPlayer();
        }
        EXPECT_EQ(players, 1);
        EXPECT_EQ(arena.GetRankPlayer(301)->rank, 0);
    }
};

TEST_F(ArenaTest, ASeasonRunsThroughDaysRestartsAndItsEnd) {
    ExpectLadder();
    EXPECT_EQ(saved->arenaData.seasonEndDay, 14);
    EXPECT_FALSE(arena.DailyRewardRedDot());
    EXPECT_FALSE(arena.SeasonRewardRedDot());

    for (int battle = 0; battle < 60; ++battle) {
        ArenaRow enemy = arena.GetPkEnemy();
        ASSERT_FALSE(enemy->IsPlayer());
        arena.SetCupChange(*arena.PlayerData(), true);
        arena.SetCupChange(*enemy, false);
        arena.RefreshRank(arena.PlayerData());
        arena.RefreshRank(enemy);
    }
    ExpectLadder();
    const int rank = arena.PlayerData()->rank, cups = arena.PlayerData()->cn;
    EXPECT_LE(rank, 100);

    DataManagerPool::Instance().SaveData();
    Refresh(Date(2040, 1, 2));
    EXPECT_EQ(arena.YesterdayRank(), rank);
    arena.GetDailyReward();
    EXPECT_EQ(arena.YesterdayRank(), -rank);
    DataManagerPool::Instance().SaveData();
    SetLocalNow(Date(2040, 1, 2, 9));
    Start();
    for (int i = 0; i < 60; ++i) RunFrame(0.02); // the clock checks once a second whether a day has begun
    ExpectLadder();
    EXPECT_EQ(arena.PlayerData()->cn, cups);
    EXPECT_FALSE(arena.DailyRewardRedDot());

    // The player returns three days after the season's end.
    Refresh(Date(2040, 1, 18));
    EXPECT_EQ(arena.Seasons(), 2);
    EXPECT_EQ(saved->arenaData.seasonEndDay, 11);
    EXPECT_EQ(TimeHelper::ToDateTime(saved->arenaData.seasonStartTime), Date(2040, 1, 15));
    EXPECT_EQ(arena.PlayerData()->cn, cups - 250);
    SeasonAwardInfo season = arena.GetSeasonAwardInfo(1);
    EXPECT_TRUE(season.claim);
    EXPECT_EQ(season.cup, cups);
    EXPECT_EQ(season.time, "2040.01.01-2040.01.15");
    EXPECT_TRUE(arena.TakeShowTip());
    EXPECT_FALSE(arena.TakeShowTip());
    arena.GetSeasonReward(1, season.config);
    DataManagerPool::Instance().SaveData();
    Start();
    EXPECT_FALSE(arena.SeasonRewardRedDot());

    // Two whole seasons missed leave one record.
    Refresh(Date(2040, 2, 26));
    EXPECT_EQ(arena.Seasons(), 5);
    EXPECT_EQ(arena.GetSeasonIds(), (std::vector{1, 2}));

    // The clock was a year ahead.
    Refresh(Date(2041, 2, 26));
    Refresh(Date(2040, 2, 27));
    EXPECT_EQ(saved->arenaData.seasonEndDay, 14);
    EXPECT_EQ(TimeHelper::ToDateTime(saved->arenaData.seasonStartTime), Date(2040, 2, 27));
}

TEST_F(ArenaTest, SeasonsOfAnOlderSaveKeepTheirRewards) {
    auto takeSeasons = [](const char* json) {
        DataManagerPool::Instance().GetModel<AreanSeasonDataManager>()->UpdateDataCallBack(json);
    };
    const std::string older =
        R"({"rank":7,"playData":{"id":-1,"cn":1500},"seasonDatas":[{"id":1,"r":7,"c":1500},{"id":2,"r":9,"sa":1}]})";
    saved->UpdateDataCallBack(older);
    takeSeasons("");
    EXPECT_TRUE(arena.GetSeasonAwardInfo(1).claim);
    EXPECT_FALSE(arena.GetSeasonAwardInfo(2).claim);

    // Rewards claimed since then stay claimed.
    arena.GetSeasonReward(1, arena.GetSeasonAwardInfo(1).config);
    DataManagerPool::Instance().SaveData();
    Start();
    EXPECT_EQ(arena.GetSeasonIds(), (std::vector{1, 2}));
    EXPECT_FALSE(arena.SeasonRewardRedDot());
    saved->UpdateDataCallBack(older);
    EXPECT_FALSE(arena.SeasonRewardRedDot());

    // Another player's seasons.
    takeSeasons("");
    saved->UpdateDataCallBack("");
    EXPECT_TRUE(arena.GetSeasonIds().empty());
}

TEST_F(ArenaTest, CupsNeverFallBelowTheFloor) {
    EXPECT_EQ(arena.SetCupChange(*arena.PlayerData(), false), 0);
    arena.PlayerData()->cn = 1001;
    EXPECT_LT(arena.SetCupChange(*arena.PlayerData(), false), -1);
    EXPECT_EQ(arena.PlayerData()->cn, 1000);

    arena.PlayerData()->cn = 1001;
    PVPController::I().AiPlayer = arena.GetRankPlayer(1);
    arena.EndDuel(false);
    PVPController::I().Drop();
    EXPECT_EQ(arena.LastDuel().cups, -1) << "the player reads what he has lost";
}

TEST_F(ArenaTest, ANewDayBringsNewVideos) {
    for (int video = 0; video < config.arenaConfig.daymotivatCount; ++video) {
        EXPECT_TRUE(arena.ShowMotivatable());
        arena.SetShowMotivationalVideo(true);
    }
    EXPECT_FALSE(arena.ShowMotivatable());
    Refresh(Date(2040, 1, 2));
    EXPECT_TRUE(arena.ShowMotivatable());
}

TEST_F(ArenaTest, AnUnusableRankIsFoundAnew) {
    saved->UpdateDataCallBack(R"({"rank":0,"playData":{"id":-1,"cn":1500}})");
    arena.LateInit();
    for (int i = 0; i < 5; ++i) RunFrame(0.02);
    EXPECT_GT(arena.PlayerData()->rank, 0);
    EXPECT_EQ(saved->arenaData.rank, arena.PlayerData()->rank);
    EXPECT_EQ(arena.YesterdayRank(), arena.PlayerData()->rank);
}

}
}
