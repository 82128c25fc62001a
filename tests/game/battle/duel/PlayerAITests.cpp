#include "engine/scene/World.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/duel/PlayerAI.hpp"
#include "game/battle/field/FieldTest.hpp"
#include <gmock/gmock.h>
#include <set>

using namespace Proj_vekt;

namespace {

// Towers 1 and 2 are the opponent's, 3 is neutral: line 0 joins 1 and 2, line 1 joins 1 and 3, line 2 joins 2 and 3.
struct PlayerAITest : FieldTest {
    engine::Ref<PlayerAI> agent = engine::NewObject("Agent")->Add<PlayerAI>();
    Tower* first = nullptr;
    Tower* second = nullptr;

    void Begin(int troops) {
        first = &AddTower({0, 0, 0}, 2, troops);
        second = &AddTower({1, 0, 0}, 2, 5);
        AddTower({0, 0, 1}, 0, 5);
        Start();
    }
    ~PlayerAITest() override {
        PVPController::I().Drop();
        engine::Destroy(&agent->Node());
    }
    std::set<int> Allowed() const {
        const PlayerAI::Actions actions = agent->AllowedActions();
        std::set<int> list;
        for (int action = 0; action < PlayerAI::ActionCount; ++action)
            if (actions[action]) list.insert(action);
        return list;
    }
};

TEST_F(PlayerAITest, FullTowerHasToSend) {
    Begin(50);
    for (int i = 0; i < 30; ++i) EXPECT_EQ(Allowed(), (std::set{0, 1}));
    agent->MoveAgent(1);
    EXPECT_TRUE(lines.list_wayLine[1]->IsFromThisTower(*first));
    EXPECT_GT(Allowed().count(PlayerAI::Nothing), 0u);
}

// Otherwise it would wait for that forever.
TEST_F(PlayerAITest, AFullTowerThatCannotSendDoesNotHaveTo) {
    const int arrows = 4;
    for (int kind : {arrows, 1}) {
        level.InitGameData();
        lines.Clear();
        level.TowerSum = 0;
        Tower &full = AddTower({}, 2, 50, kind), &other = AddTower({1, 0, 0}, 2, 5);
        Start();
        if (kind != arrows) ASSERT_TRUE(Connect(other, full)); // along its only road
        for (int i = 0; i < 30; ++i) EXPECT_TRUE(Allowed().contains(PlayerAI::Nothing)) << kind;
    }
}

// Mostly it may only draw; now and then it may also cut.
TEST_F(PlayerAITest, DrawsComeBeforeCuts) {
    Begin(5);
    agent->MoveAgent(1);
    std::set<std::set<int>> seen;
    for (int i = 0; i < 300; ++i) seen.insert(Allowed());
    EXPECT_EQ(seen, (std::set<std::set<int>>{{80, 2, PlayerAI::Nothing}, {80, 2, 161, PlayerAI::Nothing}}));
    agent->MoveAgent(161);
    EXPECT_EQ(lines.list_wayLine[1]->lineState, LineState::None);
}

TEST_F(PlayerAITest, GradeDecidesHowManyActionsAreCarriedOut) {
    Begin(5);
    PVPController::I().actionRate = 0.5f;
    int done = 0;
    for (int i = 0; i < 1000; ++i) {
        agent->MoveAgent(1);
        done += lines.list_wayLine[1]->lineState != LineState::None;
        lines.list_wayLine[1]->RemoveLine(2);
    }
    EXPECT_NEAR(done, 505, 80);
    level.CurPlayState = State::Pause;
    EXPECT_EQ(Allowed().size(), static_cast<std::size_t>(PlayerAI::ActionCount));
    for (int i = 0; i < 20; ++i) agent->MoveAgent(1);
    EXPECT_EQ(lines.list_wayLine[1]->lineState, LineState::None);
}

}
