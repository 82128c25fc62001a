#include "game/arena/ArenaControl.hpp"
#include "game/arena/duel/PVPController.hpp"
#include "game/arena/duel/PvpSettleUI.hpp"
#include "game/home/HomeTest.hpp"
#include <gtest/gtest.h>

using namespace Proj_vekt;
using UI::MainMenu::PvpSettleUI;

namespace {

struct DuelTest : HomeTest {
    PVPController& duel = PVPController::I();
    ArenaControl& arena = ArenaControl::I();

    DuelTest() {
        if (arena.PlayerData()->rank < 1) arena.LateInit();
        RunUntil([this] { return arena.PlayerData()->rank > 0; });
    }
    void Begin() {
        duel.ActiveUpdate = true;
        Level().SetPlaySate(State::Enter, false);
        RunUntil([] { return Level().CurPlayState == State::Running; });
    }
    static bool IsHome() { return Level().CurPlayState == State::StartUI; }
};

// The player does nothing, so the opponent has to win by itself.
TEST_F(DuelTest, OpponentWinsAgainstNobodyAndTheResultLeadsHome) {
    for (int battle = 0; battle < 2; ++battle) {
        arena.PlayerData()->cn = 1200;
        Begin();
        for (int second = 0; second < 400 && Level().CurPlayState == State::Running; ++second) Run(1);
        ASSERT_EQ(Level().CurPlayState, State::Defeat);
        RunUntil([] { return Screens().GetUI<PvpSettleUI>() && Screens().GetUI<PvpSettleUI>()->IsInstance(); });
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
    const int diamonds = GameModule::LocalData()->GetDiamondsNum();
    Level().SetPlaySate(State::Victory, false);
    RunUntil([] { return Screens().GetUI<PvpSettleUI>() && Screens().GetUI<PvpSettleUI>()->IsInstance(); });
    Run(1);
    EXPECT_GT(arena.PlayerData()->cn, 1200);
    EXPECT_FALSE(arena.ShowMotivationalVideo());
    const int paid = GameModule::LocalData()->GetDiamondsNum();
    EXPECT_GT(paid, diamonds);
    Tap("btnContinue");
    Tap("btnContinue");
    RunUntil(&IsHome);
    Run(3);
    EXPECT_EQ(GameModule::LocalData()->GetDiamondsNum(), paid);
}

TEST_F(DuelTest, LeadsHomeWithoutAnOpponent) {
    GameModule::Config().dicAgentGrade.Clear();
    duel.ActiveUpdate = true;
    Level().SetPlaySate(State::Enter, false);
    RunUntil(&IsHome);
    EXPECT_FALSE(duel.ActiveUpdate);
}

}
