#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/arena/ArenaControl.hpp"

namespace Proj_vekt {
namespace {

using Statistics = GameStatisticsExpansion;

// Does everything that tasks and achievements ask for once, as a player would, and checks the counters.
struct CounterTest : HomeTest {
    const MineStatisticsEventConfig& events = GameModule::Config().mineStatisticsEventConfig;

    CounterTest() {
        Run(2.5);
        ClosePopups();
        ToolControl::I().ToolChange(ToolType::Diamond, 1000, true, "");
        ToolControl::I().ToolChange(ToolType::Gold, 5000, true, "");
    }
    static void Count(std::initializer_list<int> counters, const Action& deed) {
        std::vector<std::int64_t> before;
        for (int id : counters) before.push_back(Statistics::EventCount(id));
        deed();
        std::size_t i = 0;
        for (int id : counters) EXPECT_EQ(Statistics::EventCount(id), before[i++] + 1) << id;
    }
    // Buys the first thing on sale.
    static void BuyIn(const char* tab, const char* cells) {
        Ref<BaseUI> shop = Home().Page(MenuItemType::SkinShopUI);
        shop->Get<Toggle>(tab)->SetIsOn(true);
        for (std::size_t cell = 0; cell < shop->Get(cells)->ChildCount(); ++cell)
            if (Ref<SceneObject> button = shop->Get(cells)->Child(cell)->FindBelow("btn_goldUnlock");
                button->ActiveSelf())
                return button->Get<Button>()->Click();
    }
};

TEST_F(CounterTest, SkinsWorldsAndHeroes) {
    Count({events.BuySkin}, [] { BuyIn("tog_normal", "Content_normal"); });
    Count({events.BuyScene}, [] { BuyIn("tog_MapSkin", "Content_scene"); });
    Home().StartUI()->RefreshUIInfo();
    Count({events.HaveSkinNum}, [] { // as a level may give it
        ToolControl::I().ToolChange(ToolControl::I().GetRandomReward(GoodsType::SoldierSkin, 1)[0].id, 1, false, "");
        Home().StartUI()->RefreshUIInfo();
    });
    const std::int64_t level = Statistics::EventCount(events.CommanderUpgrade, 1);
    Count({events.DailyCommUpgrade},
          [] { Home().Page(MenuItemType::CommanderUI)->Get<Button>("btnUpgrade")->Click(); });
    EXPECT_EQ(Statistics::EventCount(events.CommanderUpgrade, 1),
              std::max(GameModule::LocalData()->GetCommanderData(1)->curLevel, static_cast<int>(level)));
}

TEST_F(CounterTest, Race) {
    RaceActivityControl& race = RaceActivityControl::I();
    race.GM_Open();
    race.Manager()->CountVictory();
    ASSERT_TRUE(race.CheckShowStartPanel());
    race.StartRace();
    Level().SetCurLevel(race.realTargetLevel() + 1);
    Count({events.RaceGetLv, events.DailyRaceGetLv}, [&] { EXPECT_TRUE(race.CheckShowRewardPanel()); });
}

TEST_F(CounterTest, Arena) {
    ArenaControl::I().LateInit();
    RunUntil([] { return ArenaControl::I().PlayerData()->rank > 0; });
    Count({events.ArenaCombatCount, events.ArenaWin, events.DailyArenaWin}, [] {
        Home().Page(MenuItemType::UpGradeUI)->Get<Button>("btnCombat")->Click();
        RunUntil([] { return Level().CurPlayState == State::Running; });
        Level().SetPlaySate(State::Victory, false);
        RunUntil([] { return Level().CurPlayState == State::Victory; });
        Run(1);
    });
    Home().StartUI()->RefreshUIInfo();
    EXPECT_EQ(Statistics::EventCount(events.ArenaRank), ArenaControl::I().RankWithTask());
}

}
}
