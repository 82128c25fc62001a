#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/assets/Bundle.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/ArenaRows.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/activities/race/RaceActivityUI.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/arena/ArenaUI.hpp"
#include "game/home/arena/PvpSettleUI.hpp"
#include "game/home/shop/PaidShop.hpp"
#include <gtest/gtest.h>

using namespace Proj_vekt;
using UI::ActivityMenu::RaceActivityUI;
using UI::MainMenu::ArenaUI;
using UI::MainMenu::LoadingUI;
using UI::MainMenu::PvpSettleUI;

namespace {

struct DuelTest : HomeTest {
    PVPController& duel = PVPController::I();
    ArenaControl& arena = ArenaControl::I();

    DuelTest() {
        // Earlier tests may have left a save.
        for (const char* key : {"ArenaManager_1", "ArenaManager_2"})
            DataManagerPool::Instance().ApplyServerData(key, "");
        arena.LateInit();
        RunUntil([this] { return arena.PlayerData()->rank > 0; });
    }
    void Begin() {
        arena.StartDuel();
        RunUntil([] { return Level().CurPlayState == State::Running; });
    }
    static bool IsHome() { return Level().CurPlayState == State::StartUI; }
    static bool HasResult() {
        Ref<PvpSettleUI> result = Screens().GetUI<PvpSettleUI>();
        return result && result->IsInstance();
    }

    // What a duel changes.
    struct Count {
        int cups;
        std::int64_t fights, wins, winsToday;
        bool operator==(const Count&) const = default;
    };
    Count Counted() const {
        const auto& events = GameModule::Config().mineStatisticsEventConfig;
        return {arena.PlayerData()->cn, GameStatisticsExpansion::EventCount(events.ArenaCombatCount),
                GameStatisticsExpansion::EventCount(events.ArenaWin),
                GameStatisticsExpansion::EventCount(events.DailyArenaWin)};
    }
};

// The cover of a late login waits for the home screen, and nobody could end the battle below it.
TEST_F(DuelTest, AnotherSaveEndsTheBattle) {
    for (bool isDuel : {true, false}) {
        if (isDuel)
            Begin();
        else
            Enter(8);
        Screens().Show<LoadingUI>()->RefreshAfterLoad();
        RunUntil([] { return !Screens().GetUI<LoadingUI>() && IsHome() && ShownPages() == "3"; });
        EXPECT_FALSE(duel.ActiveUpdate);
    }
}

TEST_F(DuelTest, EveryEndCountsOnceAndLeadsBackToTheArena) {
    auto answer = [](const char* button) {
        return [button] {
            Tap("btn_surrender");
            Run(0.6);
            Tap(button);
        };
    };
    auto end = [](State state) { return [state] { Level().SetPlaySate(state, false); }; };
    const struct {
        const char* name;
        std::vector<std::function<void()>> happens;
        int wins;
    } duels[] = {
        {"won", {end(State::Victory), end(State::Defeat)}, 1},
        {"lost", {end(State::Defeat), end(State::Victory)}, 0},
        {"given up", {answer("btn_sure"), answer("btn_sure")}, 0},
        {"not given up", {answer("btn_cancel"), end(State::Victory)}, 1},
        {"won after a purchase", {[] { PaidShop::Deliver("Proj_vekt.diamonds1"); }, end(State::Victory)}, 1},
    };
    Run(1);
    ClosePopups();
    Tap("objToolUnSelected");
    for (const auto& duel : duels) {
        SCOPED_TRACE(duel.name);
        RunUntil([] { return ShownPages() == "5"; });
        Run(1);
        ClosePopups();
        arena.GMSetPlayerCups(1500);
        const Count before = Counted();
        Tap("btnCombat");
        Tap("btnCombat");
        RunUntil([] { return Level().CurPlayState == State::Running; });
        Run(1.2);
        for (const auto& happens : duel.happens) {
            happens();
            Run(0.1);
        }
        RunUntil(&HasResult);
        Run(1);
        const Count after = Counted();
        EXPECT_EQ(after.cups > 1500, duel.wins == 1);
        EXPECT_NE(after.cups, 1500);
        EXPECT_EQ(after, (Count{after.cups, before.fights + 1, before.wins + duel.wins, before.winsToday + duel.wins}));
        ClosePopups();
        Tap("btnContinue");
        RunUntil(&IsHome);
        EXPECT_EQ(Counted(), after);
    }
    RunUntil([] { return ShownPages() == "5"; });
    // Tasks may ask for a rank.
    EXPECT_EQ(GameStatisticsExpansion::EventCount(GameModule::Config().mineStatisticsEventConfig.ArenaRank),
              1000 - arena.PlayerData()->rank);
}

// On slow phones, the player used to see the bare field for seconds.
TEST_F(DuelTest, TheCoverWaitsForTheScreenWithBothPlayers) {
    std::vector<std::function<void()>> late;
    DelayLoads([&](std::function<void()> part) { late.push_back(std::move(part)); });
    arena.StartDuel();
    Run(2);
    EXPECT_EQ(TransitionAnima::state, TransitionAnimaType::Hide);
    DelayLoads({});
    for (const auto& part : late) part();
    RunUntil([] { return Level().CurPlayState == State::Running; });
}

// The player does nothing, so the opponent has to win by itself.
TEST_F(DuelTest, OpponentWinsAgainstNobodyAndTheResultLeadsHome) {
    for (int battle = 0; battle < 2; ++battle) {
        arena.PlayerData()->cn = 1200;
        Begin();
        for (int second = 0; second < 400 && Level().CurPlayState == State::Running; ++second) Run(1);
        ASSERT_EQ(Level().CurPlayState, State::Defeat);
        RunUntil(&HasResult);
        Run(1);
        EXPECT_LT(arena.PlayerData()->cn, 1200);
        EXPECT_FALSE(duel.ActiveUpdate);
        const int cups = arena.PlayerData()->cn;
        Tap("btnContinue");
        RunUntil(&IsHome);
        Run(1);
        EXPECT_FALSE(Screens().GetUI<PvpSettleUI>());
        EXPECT_EQ(arena.PlayerData()->cn, cups);
    }
}

TEST_F(DuelTest, VictoryPaysOnceAndUsesTheVideoUp) {
    arena.PlayerData()->cn = 1200;
    Begin();
    arena.SetShowMotivationalVideo(true);
    for (auto& [id, band] : GameModule::Config().dicArenaCupRange) band.growCup = {20, 20};
    const int diamonds = GameModule::LocalData()->GetDiamondsNum();
    Level().SetPlaySate(State::Victory, false);
    EXPECT_EQ(arena.PlayerData()->cn, 1240) << "the game may end in the advert that follows";
    EXPECT_FALSE(arena.ShowMotivationalVideo());
    const int paid = GameModule::LocalData()->GetDiamondsNum();
    EXPECT_GT(paid, diamonds);
    RunUntil(&HasResult);
    Run(1);
    Tap("btnContinue");
    Tap("btnContinue");
    RunUntil(&IsHome);
    Run(3);
    EXPECT_EQ(GameModule::LocalData()->GetDiamondsNum(), paid);
}

TEST_F(DuelTest, WaitsForAPopupThatIsStillLoading) {
    Run(1);
    ClosePopups();
    Tap("objToolUnSelected");
    RunUntil([] { return ShownPages() == "5"; });
    Screens().Show<RaceActivityUI>();
    Screens().GetUI<ArenaUI>()->Get<engine::Button>("btnCombat")->Click();
    EXPECT_TRUE(IsHome());
    ClosePopups();
}

TEST_F(DuelTest, NothingOfTheArenaCoversAnotherPage) {
    Run(1);
    ClosePopups();
    for (const bool isSeasonOver : {false, true}) {
        SCOPED_TRACE(isSeasonOver);
        if (isSeasonOver) arena.GMAddSeasonDays(GameModule::Config().arenaConfig.seasonDurationDay);
        Tap("objToolUnSelected"); // which announces the end of the season
        Run(1);
        if (!isSeasonOver) Tap("btnNotice1Rank");
        Home().MenuTabUI()->OpenSkinUIPage(); // as the festival does
        Run(1);
        Tap("objMainUnSelected");
        Run(1);
        EXPECT_EQ(ShownPages(), "3");
    }
}

TEST_F(DuelTest, LeadsHomeWithoutAnOpponent) {
    GameModule::Config().dicAgentGrade.Clear();
    duel.ActiveUpdate = true;
    Level().SetPlaySate(State::Enter, false);
    RunUntil(&IsHome);
    EXPECT_FALSE(duel.ActiveUpdate);
}

TEST_F(DuelTest, AnotherAccountHasSeasonsOfItsOwn) {
    RunUntil([] { return Screens().GetUI<ArenaUI>() && Screens().GetUI<ArenaUI>()->IsInstance(); });
    auto shown = [] { return Screens().GetUI<ArenaUI>()->Get("trfArenaRewardContent")->ChildCount(); };
    arena.GMAddSeasonDays(GameModule::Config().arenaConfig.seasonDurationDay);
    EXPECT_EQ(shown(), 1u);
    DataManagerPool::Instance().ApplyServerData("ArenaManager_2", "{}");
    arena.LateInit();
    Run(0.1);
    EXPECT_EQ(shown(), 0u);
}

// However fast the player taps. The page opens when the season ends.
TEST_F(DuelTest, TheRewardsOfASeasonAndOfADayArePaidOnce) {
    auto press = [](const char* button) {
        RunUntil([=] {
            const Ref<SceneObject> node = TheWorld().Find(button);
            return node && node->ActiveInTree();
        });
        for (int i = 0; i < 2; ++i) Tap(button);
    };
    auto expectPaid = [](const auto& reward, const std::function<void()>& takes) {
        std::vector<int> expected, owned;
        for (std::size_t i = 0; i < reward.itemId.size(); ++i)
            expected.push_back(ToolControl::I().GetItemCountById(reward.itemId[i]) + reward.itemCount[i]);
        takes();
        Run(3); // until everything that flies has landed
        for (int id : reward.itemId) owned.push_back(ToolControl::I().GetItemCountById(id));
        EXPECT_EQ(owned, expected);
    };
    arena.GMAddSeasonDays(GameModule::Config().arenaConfig.seasonDurationDay);
    Run(1);
    ClosePopups();
    Tap("objToolUnSelected");
    expectPaid(*arena.GetSeasonAwardInfo(1).config, [&] {
        for (const char* button : {"btnStage1", "btnStage2", "btnStage3"}) press(button);
    });
    expectPaid(*arena.GetDailyRewardConfig(), [&] {
        for (const char* button : {"btnDailyReward", "btnDailyClaim"}) press(button);
    });
    EXPECT_FALSE(arena.SeasonRewardRedDot() || arena.DailyRewardRedDot());
}

// With the game's own tables. An ordinary day has three starts and eight duels.
TEST_F(DuelTest, TheLadderStaysPlausibleOverManySeasons) {
    const Ref<ArenaManager> saved = arena.ArenaMgr();
    const int days = 5 * GameModule::Config().arenaConfig.seasonDurationDay;
    const struct {
        int victories, first, last; // percent, and the ranks at the end of a season
    } players[] = {{100, 1, 30}, {50, 50, 500}, {0, 900, 1000}};
    for (const auto& player : players) {
        SCOPED_TRACE(player.victories);
        arena.GMSetPlayerCups(1000);
        for (int day = 0; day < days; ++day) {
            for (int start = 0; start < 3; ++start) {
                arena.LateInit();
                Run(0.1);
            }
            for (int battle = 0; battle < 8; ++battle) {
                duel.AiPlayer = arena.GetPkEnemy();
                arena.EndDuel(RandomHelper::RandomPercent(player.victories));
            }
            if (saved->arenaData.seasonEndDay == 1) {
                EXPECT_GE(arena.PlayerData()->rank, player.first);
                EXPECT_LE(arena.PlayerData()->rank, player.last);
                EXPECT_GT(arena.GetRankPlayer(1)->cn, 2300);
                EXPECT_LT(arena.GetRankPlayer(1)->cn, 3300);
            }
            saved->OnDailyRefresh(saved->arenaData.lastRefreshTimeStamp + 86'400'000);
        }
    }
}

}
