#include "FieldTest.hpp"
#include "game/base/tables/rows/BattleRows.hpp"

namespace Proj_vekt {
namespace {

// Camp 2 has a tower between one of the player's, a neutral one and another one of its own.
struct OpponentTest : FieldTest {
    Tower &foe = AddTower({}, 2, 20), &mine = AddTower({1, 0, 0}, 1, 20), &neutral = AddTower({0, 0, 1}, 0, 20),
          &friendly = AddTower({-1, 0, 0}, 2, 20, 4); // an arrow tower, which never sends

    OpponentTest() {
        config.dicAI.Clear();
        Start();
    }
    // Uses a row that always takes the same action.
    void Plays(AITypeEnum type, std::vector<int> AIConfig::*action) {
        AIConfig row{
            .id = 1, .AIType = static_cast<int>(type), .DelayTime = 1000, .ActionTime = {2000}, .ActionNum = 1};
        for (auto each : {&AIConfig::Protect, &AIConfig::Defend, &AIConfig::Reinforce, &AIConfig::Occupy})
            row.*each = {each == action ? 0 : 1000, 1'000'000};
        config.dicAI.Clear();
        config.dicAI.Add(1, row);
    }
    bool Sends(Tower& to) { return lines.GetWayLineByTwoTower(foe, to)->IsFromThisTower(foe); }
    void Turn() { AICampController::I().AIGoToAction(2, 1); }
};

TEST_F(OpponentTest, DoesWhatItsRowSays) {
    Plays(AITypeEnum::TableAI_NoAtk, &AIConfig::Occupy);
    Turn();
    EXPECT_TRUE(Sends(neutral)); // it spares the player
    Turn();
    EXPECT_FALSE(Sends(mine));
    lines.RemoveStarAllLine(foe);

    Plays(AITypeEnum::TableAI, &AIConfig::Reinforce);
    Turn();
    EXPECT_TRUE(Sends(friendly));
    lines.RemoveStarAllLine(foe);

    // When attacked, it only sends soldiers against the attacker.
    Plays(AITypeEnum::TableAI, &AIConfig::Protect);
    ASSERT_TRUE(Connect(foe, neutral) && Connect(mine, foe));
    Turn();
    EXPECT_TRUE(Sends(mine));
    EXPECT_FALSE(Sends(neutral));
}

TEST_F(OpponentTest, ChoosesByHowFullATowerIs) {
    const AICampController& control = AICampController::I();
    for (auto [troops, action] : {std::pair{9, AIActionEnum::Protect}, std::pair{10, AIActionEnum::Defend},
                                  std::pair{20, AIActionEnum::Reinforce}, std::pair{30, AIActionEnum::Occupy}})
        EXPECT_EQ(control.GetStarAIAction(AddTower({}, 3, troops), 1, AITypeEnum::AutoAI), action) << troops;
    EXPECT_EQ(control.GetStarAIAction(foe, 1, static_cast<AITypeEnum>(9)), AIActionEnum::None);
}

// The first turn comes when the delay is over, the others at regular intervals.
TEST_F(OpponentTest, ActsInItsTime) {
    Plays(AITypeEnum::TableAI, &AIConfig::Occupy);
    AICamp camp;
    camp.Init(2, 1);
    auto wait = [&] {
        int steps = 0;
        for (lines.RemoveStarAllLine(foe); foe.CurLineNum() == 0 && steps < 1000; ++steps) camp.Updata(0.02f);
        return 0.02 * steps;
    };
    EXPECT_NEAR(wait(), 1, 0.05);
    EXPECT_NEAR(wait(), 2, 0.05);
    config.dicAI.Clear();
    camp.Init(2, 1);
    EXPECT_EQ(wait(), 20); // without a row it never acts
}

}
}
