#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/battle/field/bosses/Boss.hpp"
#include "game/battle/field/camps/AICampController.hpp"

using namespace engine;
using namespace Proj_vekt;

namespace {

struct BossTest : PlayedLevelTest {
    static Boss& TheBoss() {
        for (const Own<Tower>& tower : Level().list_tower)
            if (Ref<Boss> boss = Ref<Tower>(tower).As<Boss>()) return *boss;
        throw Error("no boss");
    }
    // What his skills do to the player.
    static std::string Suffering() {
        std::string text;
        for (Tower* tower : Level().GetPlayerTower())
            text += std::to_string(tower->Score()) + (tower->towerState == TowerState::Normal ? " " : "! ");
        return text;
    }
    static void Leave() {
        Level().SetPlaySate(State::Exit, false);
        RunUntil([] { return Level().CurPlayState == State::StartUI; });
    }
};

// What the other skills do depends on where they fall.
TEST_F(BossTest, WhatHeAimsAtThePlayerHurts) {
    for (int number : {4, 5, 6, 8, 10}) {
        Enter(12 + (number - 1) / 2 * 6);
        AICampController::I().Clear();
        for (Tower* tower : Level().GetPlayerTower()) tower->IsAutoAddScore = false;
        auto troops = [] {
            int sum = 0;
            for (const Tower* tower : Level().GetPlayerTower()) sum += tower->Score();
            return sum;
        };
        const std::string before = Suffering();
        const int troopsBefore = troops();
        TheBoss().BossUseSkill(static_cast<BossSkill>(number));
        Run(3);
        EXPECT_NE(Suffering(), before) << number;
        Run(7);
        EXPECT_EQ(troops() < troopsBefore, number != 4) << "only who was stunned loses nothing: " << number;
        Leave();
    }
}

// The level ends a little later than he does.
TEST_F(BossTest, ABeatenOneDoesNothing) {
    for (int number = 1; number <= 10; ++number) {
        const auto skill = static_cast<BossSkill>(number);
        Enter(12 + (number - 1) / 2 * 6);
        Boss& boss = TheBoss();
        boss.BossUseSkill(skill);
        Run(0.3);
        boss.ChangeScore(1, -boss.Score(), true);
        const std::string before = Suffering();
        boss.BossUseSkill(skill);
        Run(3);
        EXPECT_EQ(Suffering(), before) << number;
        EXPECT_LT(boss.gameObj()->transform.LocalScale().x, 0.1f) << "he is still to be seen";
        Leave();
    }
}

TEST_F(BossTest, HisRoadsAndSoldiersGoWithHim) {
    Enter(18); // here a tower of the player sees him
    Boss& boss = TheBoss();
    WayLineControl& lines = WayLineControl::I();
    auto connect = [&] {
        for (const Own<Tower>& other : Level().list_tower) {
            lines.AITryConnectLine(boss, *other);
            lines.AITryConnectLine(*other, boss);
        }
    };
    connect();
    RunUntil([&] { return !lines.GetAllSoldiers_campid(boss.CampID()).empty(); });
    EXPECT_FALSE(lines.GetAllTowerPointThis(boss).empty());
    boss.ChangeScore(1, -boss.Score(), true);
    connect(); // as enemies do who don't know it yet
    EXPECT_TRUE(lines.GetTowerAllLine(boss).empty());
    EXPECT_TRUE(lines.GetAllTowerPointThis(boss).empty()) << "the player's";
    EXPECT_TRUE(lines.GetAllSoldiers_campid(boss.CampID()).empty());
}

}
