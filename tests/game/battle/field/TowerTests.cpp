#include "FieldTest.hpp"
#include "framework/core/MsgDispatcher.hpp"

namespace Proj_vekt {
namespace {

using TowerTest = FieldTest;

TEST_F(TowerTest, GrowsWhileNoLineLeavesIt) {
    Tower &mine = AddTower({}, 1, 9), &neutral = AddTower({1, 0, 0}, 0, 5), &arrows = AddTower({2, 0, 0}, 2, 5, 4);
    Start();
    Play(3.1);
    EXPECT_EQ(mine.Score(), 11);
    EXPECT_EQ(mine.grade(), 1); // more than 10
    EXPECT_EQ(neutral.Score(), 5);
    EXPECT_EQ(arrows.Score(), 5);

    ASSERT_TRUE(Connect(mine, neutral));
    int before = mine.Score();
    Play(0.5);
    EXPECT_EQ(mine.Score(), before);
    lines.RemoveStarAllLine(mine);
    mine.IsAutoAddScore = false;
    Play(2);
    EXPECT_EQ(mine.Score(), before);
}

TEST_F(TowerTest, IsTakenByAttacksAlone) {
    struct Case {
        int troops, by, amount;
        bool inner;
        int camp, rest;
    };
    for (const Case& c : {Case{5, 1, -5, false, 1, 0}, Case{5, 1, -7, false, 1, 2}, Case{5, 1, -4, false, 2, 1},
                          Case{5, 1, -9, true, 2, 0}, Case{49, 2, 5, false, 2, 50}}) {
        Tower& tower = AddTower({}, 2, c.troops);
        tower.ChangeScore(c.by, c.amount, c.inner);
        EXPECT_EQ(tower.CampID(), c.camp) << c.troops << c.amount;
        EXPECT_EQ(tower.Score(), c.rest) << c.troops << c.amount;
    }
    Boss boss;
    boss.Init(1, {.CampID = 5, .StartScore = 100, .isBoss = true});
    boss.ChangeScore(1, -120, false);
    EXPECT_EQ(boss.CampID(), 5);
    EXPECT_EQ(boss.Score(), 0);
}

// The bar at the top shows it, and follows this message.
TEST_F(TowerTest, ABossTellsHowStrongHeIs) {
    int told = 0;
    Callback<void(const Values&)> hear([&](const Values& args) { told = args[0].ToInt(); });
    MsgDispatcher::AddEventListener("BossHealthChange", hear);
    Boss boss;
    boss.Init(1, {.CampID = 5, .StartScore = 100, .isBoss = true});
    boss.ChangeScore(1, -10, false);
    EXPECT_EQ(told, 90);
    boss.ChangeScoreInSerial(1, -20);
    for (int step = 0; step < 30; ++step) boss.Update(0.05f);
    EXPECT_EQ(boss.Score(), 70);
    EXPECT_EQ(told, 70);
    MsgDispatcher::RemoveEventListener("BossHealthChange", hear);
}

TEST_F(TowerTest, LosesItsLinesAndSpellsWithItsOwner) {
    Tower &tower = AddTower({}, 1, 12), &other = AddTower({1, 0, 0}, 2, 12);
    Start();
    ASSERT_TRUE(Connect(tower, other));
    tower.towerState = TowerState::Rain;
    tower.InAim = true;
    tower.ChangeScore(2, -15, false);
    EXPECT_EQ(tower.CurLineNum(), 0);
    EXPECT_EQ(tower.towerState, TowerState::Normal);
    EXPECT_FALSE(tower.InAim);
    tower.towerState = TowerState::Tree;
    tower.ChangeScore(1, -15, false);
    EXPECT_EQ(tower.towerState, TowerState::Normal);
}

// A full tower passes soldiers on to its lines in turn, until they have been passed on too often.
TEST_F(TowerTest, PassesSoldiersOnWhenItIsFull) {
    Tower &source = AddTower({}, 1, 12), &full = AddTower({0, 0, 1}, 1, 50), &left = AddTower({-1, 0, 2}, 0, 40),
          &right = AddTower({1, 0, 2}, 0, 40);
    Start();
    ASSERT_TRUE(Connect(full, left) && Connect(full, right));
    auto arrive = [&](int voyage) {
        Soldier& soldier = source.GetSoldierEntity();
        soldier.Voyage = voyage;
        full.SoldierCollision(Own<Soldier>(&soldier));
        return soldier.IsActive;
    };
    EXPECT_TRUE(arrive(3));
    EXPECT_TRUE(arrive(3));
    EXPECT_FALSE(arrive(1));
    for (Tower* end : {&left, &right})
        EXPECT_EQ(lines.GetWayLineByTwoTower(full, *end)->GetAllSoldier_campid(1).size(), 1u);
    EXPECT_EQ(full.Score(), 50);
}

TEST_F(TowerTest, ArrowsSpareTheirOwnSide) {
    AddTower({0.5f, 0, 1}, 1, 5, 4);
    Tower &mine = AddTower({}, 1, 12), &foe = AddTower({1, 0, 0}, 2, 12), &far = AddTower({0, 0, 3}, 0, 40),
          &farther = AddTower({1, 0, 3}, 0, 40);
    Start();
    ASSERT_TRUE(Connect(mine, far) && Connect(foe, farther));
    Play(8);
    EXPECT_LT(Marching(2), Marching(1));
}

// By the time an arrow hits, its target may have become another soldier.
TEST_F(TowerTest, ArrowsKillOnlyTheSoldierTheyWereShotAt) {
    AddTower({0, 0, 0.5f}, 2, 5, 4);
    Tower &mine = AddTower({}, 1, 12), &target = AddTower({0, 0, 3}, 0, 40);
    Start();
    Soldier& soldier = mine.GetSoldierEntity();
    ArrowShots shots;
    shots.Shoot(2, {}, soldier);
    soldier.Clear(true);
    mine.GetSoldierEntity();
    ASSERT_TRUE(soldier.IsActive);
    shots.Update(0.3f);
    EXPECT_TRUE(soldier.IsActive);
    shots.Shoot(2, {}, soldier);
    shots.Update(0.3f);
    EXPECT_FALSE(soldier.IsActive);
    shots.Shoot(2, {}, target);
    shots.Update(0.3f);
    EXPECT_EQ(target.Score(), 39);
}

}
}
