#include "framework/core/MsgDispatcher.hpp"
#include "game/battle/field/FieldTest.hpp"

using namespace engine;
using namespace Proj_vekt;

namespace {

struct LevelControlTest : FieldTest {
    void Capture(Tower& tower) { tower.ChangeScore(1, -tower.Score() - 3, false); }
};

TEST_F(LevelControlTest, IsWonWhenThePlayerHasAllTowers) {
    AddTower({0, 0, 0}, 1, 20);
    Tower& neutral = AddTower({1, 0, 0}, 0, 5);
    Tower& foe = AddTower({2, 0, 0}, 2, 5);
    Start();
    EXPECT_EQ(level.GetAnemyTowerNum(), 1);
    Capture(foe);
    EXPECT_EQ(level.CurPlayState, State::Running) << "neutral towers count, too";
    int before = level.RealCurLevel();
    Capture(neutral);
    EXPECT_EQ(level.CurPlayState, State::Victory);
    EXPECT_EQ(level.RealCurLevel(), before + 1);
}

TEST_F(LevelControlTest, IsWonWhoeverFailsToHearOfIt) {
    Tower& foe = AddTower({}, 2, 5);
    AddTower({1, 0, 0}, 1, 20);
    Start();
    Callback<void(const Values&)> fail([](const Values&) { throw Error("a screen has gone"); });
    MsgDispatcher::AddEventListener(Constant::Event::GamePlayState, fail);
    const int before = level.RealCurLevel();
    Capture(foe);
    MsgDispatcher::RemoveEventListener(Constant::Event::GamePlayState, fail);
    EXPECT_EQ(level.RealCurLevel(), before + 1);
}

// Late taps and timers must not pay twice or start a level below the result.
TEST_F(LevelControlTest, EndsOnce) {
    const std::pair<State, State> requests[] = {
        {State::Victory, State::Pause},  {State::Victory, State::Running}, {State::Victory, State::Victory},
        {State::Victory, State::Defeat}, {State::Victory, State::Again},   {State::Defeat, State::Pause},
        {State::Defeat, State::Running}, {State::Defeat, State::Victory},  {State::Again, State::Pause},
        {State::Again, State::Again},    {State::Exit, State::Defeat},
    };
    int heard = 0;
    Callback<void(const Values&)> hear([&](const Values&) { ++heard; });
    MsgDispatcher::AddEventListener(Constant::Event::GamePlayState, hear);
    for (auto [end, request] : requests) {
        level.CurPlayState = end;
        level.SetPlaySate(request, false);
        EXPECT_EQ(level.CurPlayState, end) << static_cast<int>(request);
    }
    MsgDispatcher::RemoveEventListener(Constant::Event::GamePlayState, hear);
    EXPECT_EQ(heard, 0);
}

TEST_F(LevelControlTest, CountsCampsInTheOrderOfTheirTowers) {
    AddTower({0, 0, 0}, 3, 4);
    AddTower({1, 0, 0}, 1, 20);
    AddTower({2, 0, 0}, 0, 5);
    AddTower({3, 0, 0}, 2, 6);
    Start();
    EXPECT_EQ(level.GetCampInfoByIndex(0)->CampID, 1);
    EXPECT_EQ(level.GetCampInfoByIndex(1)->CampID, 3);
    EXPECT_EQ(level.GetCampInfoByIndex(2)->CampID, 2);
    EXPECT_EQ(level.GetCampInfoByIndex(9)->CampID, 0);
    EXPECT_EQ(level.ScoreSumNum, 30);
    level.InitGameData();
    EXPECT_FALSE(level.GetCampInfoByCampId(1));
    EXPECT_TRUE(level.GetPlayerTower().empty());
}

TEST(LevelFiles, KeepHundredths) {
    EXPECT_EQ(Hundredths::From({1.239f, -0.5f, 0}).x, 123);
    EXPECT_EQ(Hundredths::From({1.239f, -0.5f, 0}).ToVec3(), Vec3(1.23f, -0.5f, 0));
}

}
