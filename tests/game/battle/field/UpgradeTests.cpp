#include "FieldTest.hpp"
#include "game/base/tables/rows/BattleRows.hpp"

namespace Proj_vekt {
namespace {

TEST_F(FieldTest, UpgradesServeAllCampsAndOthersGrowStronger) {
    config.dicUpgrade.Clear();
    config.dicUpgrade.Add(101, {101, 1.5, 2, 100, 100, 10});
    config.dicUpgrade.Add(201, {201, 1, 1, 50, 0, 10});
    config.dicUpgrade.Add(301, {301, 3, 4, 0, 100, 10});
    config.dicAIReplayFactor.Clear();
    config.dicAIReplayFactor.Add(1, {1, 0, 1});
    config.dicAIReplayFactor.Add(2, {2, 1, 0.5f});
    LocalDataManager& data = *GameModule::LocalData();
    data.level_normal() = 7; // the table no longer has that row
    data.DefeatState() = 2;
    UpgradeControl& upgrades = UpgradeControl::I();
    upgrades.OnGamePlayState(State::Enter);
    EXPECT_FLOAT_EQ(upgrades.AIFactor(), 1.2f); // the last level was won without a skill

    Tower &mine = AddTower({}, 1, 5), &foe = AddTower({1, 0, 0}, 2, 5, 2), &arrows = AddTower({2, 0, 0}, 2, 5, 4);
    EXPECT_FLOAT_EQ(upgrades.GetSpawnRate(mine), 1.5f);
    EXPECT_FLOAT_EQ(upgrades.GetSpawnRate(foe), 3.6f);
    EXPECT_FLOAT_EQ(upgrades.GetSpawnRate(arrows), 1.8f); // of normal towers
    EXPECT_FLOAT_EQ(upgrades.GetRiseRate(SoldierType::Defense, true), 4.8f);
    EXPECT_FLOAT_EQ(upgrades.GetRiseRate(SoldierType::Attack, false), 1);
    EXPECT_FLOAT_EQ(upgrades.GetRiseRate(SoldierType::Arrow, true), 1);
    EXPECT_EQ(upgrades.GetSpawnNum(SoldierType::Normal, false), 3);
    EXPECT_EQ(upgrades.GetSpawnNum(SoldierType::Defense, false), 1);

    upgrades.OnGamePlayState(State::Again);
    SkillControl::I().haveUseSkill = true;
    upgrades.OnGamePlayState(State::Enter);
    EXPECT_FLOAT_EQ(upgrades.AIFactor(), 0.5f);
    upgrades.OnGamePlayState(State::Victory);
    EXPECT_EQ(data.ReplayNum(), 0);
}

TEST_F(FieldTest, UpgradesEndWithTheTable) {
    config.dicUpgrade.Clear();
    for (int id : {101, 102, 201, 202, 301, 302}) config.dicUpgrade.Add(id, {.id = id, .price = 10});
    UpgradeControl& upgrades = UpgradeControl::I();
    GameModule::LocalData()->level_normal() = 1;
    GameModule::LocalData()->goldNum() = 30;
    EXPECT_TRUE(upgrades.CanPay(TroopLine::Normal));
    EXPECT_TRUE(upgrades.Upgrade(TroopLine::Normal));
    EXPECT_FALSE(upgrades.CanPay(TroopLine::Normal)) << "a red dot for nothing";
    EXPECT_EQ(upgrades.SpentGold(), 10);
    upgrades.Refund();
    EXPECT_EQ(upgrades.LevelOf(TroopLine::Normal), 1);
    EXPECT_EQ(GameModule::LocalData()->goldNum(), 30);
}

}
}
