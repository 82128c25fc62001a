#include "FieldTest.hpp"
#include "framework/core/RandomHelper.hpp"

namespace Proj_vekt {
namespace {

struct LineTest : FieldTest {
    Tower &mine = AddTower({}, 1, 20), &foe = AddTower({0, 0, 2}, 2, 20), &friendly = AddTower({1, 0, 0}, 1, 20),
          &foe2 = AddTower({1, 0, 2}, 2, 20), &arrows = AddTower({2, 0, 0}, 1, 20, 4),
          &neutral = AddTower({2, 0, 2}, 0, 20);
    LineState State(Tower& a, Tower& b) { return lines.GetWayLineByTwoTower(a, b)->lineState; }
};

TEST_F(LineTest, KnowsWhoMaySend) {
    Start();
    EXPECT_EQ(lines.GetStarAllLine(1).size(), 5u);
    EXPECT_FALSE(Connect(neutral, mine));
    EXPECT_FALSE(Connect(arrows, mine));
    ASSERT_TRUE(Connect(mine, foe));
    EXPECT_FALSE(Connect(mine, foe));
    EXPECT_TRUE(Connect(foe, mine));
    EXPECT_EQ(State(mine, foe), LineState::Both);
    // Only the player can reverse a line between two towers of the same camp.
    EXPECT_TRUE(Connect(mine, friendly));
    EXPECT_TRUE(Connect(friendly, mine));
    EXPECT_EQ(State(mine, friendly), LineState::LargeToSmall);
    EXPECT_TRUE(Connect(foe, foe2));
    EXPECT_FALSE(Connect(foe2, foe));
    EXPECT_EQ(foe.CurLineNum(), 2);
    EXPECT_FALSE(Connect(foe, neutral)); // all its lines are in use

    Ref<WayLine> line = lines.GetWayLineByTwoTower(mine, foe);
    line->RemoveLine(1);
    EXPECT_EQ(line->lineState, LineState::LargeToSmall);
    line->RemoveLine(mine);
    EXPECT_EQ(line->lineState, LineState::LargeToSmall);
    EXPECT_EQ(mine.CurLineNum(), 0);
}

TEST_F(LineTest, SendsSoldiersThatTakeTowers) {
    Start();
    ASSERT_TRUE(Connect(mine, neutral));
    float way = Distance(mine.V3_pos(), neutral.V3_pos()) - 0.1f;
    Play(way / 0.25 + 20 * 0.9);
    EXPECT_EQ(neutral.CampID(), 1);
    lines.Clear();
    EXPECT_EQ(Marching(-1), 0u);
    EXPECT_EQ(lines.GetStarAllLine(1).size(), 0u);
}

TEST_F(LineTest, FightsWhereFoesMeet) {
    struct Case {
        int hp, foeHp;
        bool undead;
        std::size_t left, foesLeft;
    };
    Start();
    ASSERT_TRUE(Connect(mine, foe) && Connect(foe, mine));
    Ref<WayLine> line = lines.GetWayLineByTwoTower(mine, foe);
    for (const Case& c : {Case{1, 1, false, 0, 0}, Case{2, 1, false, 1, 0}, Case{3, 3, false, 0, 0},
                          Case{9, 8, false, 1, 0}, Case{1, 5, true, 1, 0}}) {
        line->RemoveAllSoldier(-2);
        Soldier &a = mine.GetSoldierEntity(), &b = foe.GetSoldierEntity();
        EXPECT_EQ(a.HP, 1) << "he was another one before";
        a.HP = c.hp;
        b.HP = c.foeHp;
        a.isUndead = c.undead;
        line->AddSoldier(mine, Own<Soldier>(&a));
        line->AddSoldier(foe, Own<Soldier>(&b));
        a.walked = b.walked = 0.96f;
        lines.Step(0.001f);
        lines.Step(0.001f);
        lines.Step(0.001f);
        EXPECT_EQ(Marching(1), c.left) << c.hp << c.foeHp;
        EXPECT_EQ(Marching(2), c.foesLeft) << c.hp << c.foeHp;
    }
}

// The game can end while soldiers arrive, and somebody may begin the next level at once.
TEST_F(LineTest, SurvivesTheEndOfTheLevelWithinAStep) {
    Start();
    ASSERT_TRUE(Connect(foe, mine));
    Play(4);
    Token token = MsgDispatcher::AddEventListener(Constant::Event::StarOccupy, [&](const Values&) {
        lines.Clear();
        for (const Own<Tower>& tower : level.list_tower) tower->Clear();
    });
    mine.IsAutoAddScore = false;
    mine.ChangeScore(1, 2 - mine.Score(), true);
    Play(8);
    MsgDispatcher::RemoveEventListener(Constant::Event::StarOccupy, token);
    EXPECT_FALSE(mine.IsActive());
    EXPECT_EQ(Marching(-1), 0u);
}

// One capture may win the level while others are about to arrive.
TEST_F(LineTest, TakesNobodyInOnceTheLevelIsWon) {
    Start();
    ASSERT_TRUE(Connect(mine, foe));
    Soldier& soldier = mine.GetSoldierEntity();
    lines.GetWayLineByTwoTower(mine, foe)->AddSoldier(mine, Own<Soldier>(&soldier));
    soldier.walked = soldier.lineLength;
    for (auto state : {State::Victory, State::Running}) {
        level.CurPlayState = state;
        lines.Step(0.001f);
        EXPECT_EQ(Marching(1), state == State::Victory ? 1u : 0u);
    }
}

// The computer's camps play each other. The same dice give the same battle, at any frame rate.
TEST_F(LineTest, GoesTheSameWayAtAllFrameRates) {
    std::vector<std::vector<int>> results;
    for (double frame : {0.02, 0.05, 0.2}) {
        for (const Own<Tower>& tower : level.list_tower) tower->Clear();
        lines.Clear();
        std::vector<Tower*> towers;
        level.TowerSum = 0;
        for (int i = 0; i < 8; ++i)
            towers.push_back(
                &AddTower({static_cast<float>(i % 3), 0, static_cast<float>(i / 3)}, i % 4, 15 + i, 1 + i % 3));
        Start();
        for (int i = 0; i < 7; ++i) Connect(*towers[i], *towers[i + 1]);
        Play(40, frame);
        std::vector<int> result;
        for (Tower* tower : towers) {
            result.push_back(tower->CampID());
            result.push_back(tower->Score());
        }
        results.push_back(result);
    }
    EXPECT_EQ(results[0], results[1]);
    EXPECT_EQ(results[0], results[2]);
}

}
}
