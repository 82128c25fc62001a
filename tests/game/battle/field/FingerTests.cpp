#include "PlayedLevelTest.hpp"
#include "game/base/dialogs/TipUI.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

// The player's tower stands in front of a row of three neutral towers and an enemy's.
struct FingerTest : PlayedLevelTest {
    static bool Sends(int from, int to) {
        return std::ranges::count(WayLineControl::I().GetAllTowerFromThis(TowerAt(from)), &TowerAt(to)) > 0;
    }
};

TEST_F(FingerTest, DrawsAndCutsLines) {
    Enter(3);
    Vec3 mine = TowerAt(1).V3_pos(), middle = TowerAt(4).V3_pos(), right = TowerAt(2).V3_pos(),
         foe = TowerAt(5).V3_pos();
    // The tower in the way becomes the target.
    Drag(mine, foe);
    EXPECT_TRUE(Sends(1, 4));
    EXPECT_FALSE(Sends(1, 5));
    // A swipe across the line cuts it.
    Vec3 half = (mine + middle) / 2;
    Drag(half - Vec3(0.3f, 0, 0), half + Vec3(0.3f, 0, 0));
    EXPECT_FALSE(Sends(1, 4));
    Drag(mine, right + Vec3(0, 0.5f, 0)); // the number above it
    EXPECT_TRUE(Sends(1, 2));
    // From an enemy's tower, or while the game is paused, nothing is drawn.
    Drag(foe, right);
    EXPECT_FALSE(Sends(5, 2));
    WayLineControl::I().RemoveStarAllLine(TowerAt(1));
    Touch(TouchPhase::Began, mine);
    Touch(TouchPhase::Moved, right);
    LevelControl::I().SetPlaySate(State::Pause, false);
    Touch(TouchPhase::Ended, right);
    EXPECT_FALSE(Sends(1, 2));
}

TEST_F(FingerTest, TakesAThumbBesideATowerForTheTower) {
    Enter(3);
    TowerAt(1).ChangeScore(1, 40, true); // enough for several lines
    const Vec3 mine = TowerAt(1).V3_pos(), beside(0.25f, 0, 0);
    Drag(mine, TowerAt(2).V3_pos() - beside);
    EXPECT_TRUE(Sends(1, 2));
    Drag(mine + beside, TowerAt(4).V3_pos());
    EXPECT_TRUE(Sends(1, 4));
    EXPECT_TRUE(Sends(1, 2)) << "lay in the way";
    // A swipe that begins there but leads to no tower cuts all that it crosses.
    Touch(TouchPhase::Began, mine + beside);
    Touch(TouchPhase::Moved, mine + Vec3(0.2f, 0, 0.8f));
    Touch(TouchPhase::Ended, mine + Vec3(-0.2f, 0, 0.8f));
    EXPECT_FALSE(Sends(1, 2));
    EXPECT_FALSE(Sends(1, 4));
    // Beside the tower's number, it cuts at once.
    Drag(mine, TowerAt(4).V3_pos());
    EXPECT_TRUE(Sends(1, 4));
    Touch(TouchPhase::Began, mine + Vec3(0.16f, 0, 0.5f));
    Touch(TouchPhase::Moved, mine + Vec3(-0.16f, 0, 0.5f));
    EXPECT_FALSE(Sends(1, 4));
}

// The number of 3 lies just below 4.
TEST_F(FingerTest, TakesATowersNumberForThatTower) {
    Enter(7);
    Drag(TowerAt(1).V3_pos(), TowerAt(3).V3_pos() + Vec3(0, 0.6f, 0));
    EXPECT_TRUE(Sends(1, 3));
}

TEST_F(FingerTest, DrawsOnlyWhatThePlayerFinishesOnTheField) {
    Enter(3);
    const Vec3 mine = TowerAt(1).V3_pos(), right = TowerAt(2).V3_pos();
    Touch(TouchPhase::Began, mine);
    Touch(TouchPhase::Moved, right);
    engine::TheInput().Cancel(); // a call comes in
    Run(0.1);
    EXPECT_FALSE(Sends(1, 2));

    GameModule::UI().Show<UI::MainMenu::TipUI>()->SetText("Notice", "Sure?");
    Run(0.2);
    Drag(mine, right);
    EXPECT_FALSE(Sends(1, 2)) << "through a question";
    GameModule::UI().Close<UI::MainMenu::TipUI>();
    Run(0.2);
    Drag(mine, right);
    EXPECT_TRUE(Sends(1, 2));
}

}
}
