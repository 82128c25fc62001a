#include "framework/core/InputManager.hpp"
#include "support/FrameworkTest.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::ElementsAre;

struct InputManagerTest : FrameworkTest {
    Ref<InputManager> manager = InputManager::Instance();
    std::vector<std::string> heard;

    auto Note(const char* name) {
        return [=, this](auto...) { heard.push_back(name); };
    }
    InputManagerTest() {
        InputManager::AddTouchBeginListener(Note("begin"));
        InputManager::AddTouchMoveListener(Note("move"));
        InputManager::AddTouchHoldListener(Note("hold"));
        InputManager::AddTouchEndListener(Note("end"));
        InputManager::AddTouchCancelListener(Note("cancel"));
        InputManager::AddClickListener(Note("click"));
        InputManager::AddMulTouchBeginListener(Note("several begin"));
        InputManager::AddMulTouchMoveListener(Note("several move"));
        InputManager::AddMulTouchHoldListener(Note("several hold"));
        InputManager::AddMulTouchEndListener(Note("free"));
        InputManager::AddScaleListener([this](float scale) { heard.push_back("scale " + Value(scale).ToText()); });
    }
    void Send(TouchPhase phase, float x, int id = 0) { TheInput().SendTouch(id, phase, {x, 0}); }
    std::vector<std::string> Touch() {
        TheInput().Advance();
        manager->GetTouchInput();
        return std::exchange(heard, {});
    }
};

TEST_F(InputManagerTest, ATapIsNoDrag) {
    Send(TouchPhase::Began, 100);
    EXPECT_THAT(Touch(), ElementsAre("begin"));
    EXPECT_THAT(Touch(), ElementsAre("hold"));
    Send(TouchPhase::Ended, 149);
    EXPECT_THAT(Touch(), ElementsAre("end", "click"));
    EXPECT_THAT(Touch(), ElementsAre("free"));
    EXPECT_THAT(Touch(), ElementsAre());

    Send(TouchPhase::Began, 100);
    Touch();
    Send(TouchPhase::Moved, 130);
    EXPECT_THAT(Touch(), ElementsAre("move"));
    Send(TouchPhase::Ended, 150);
    EXPECT_THAT(Touch(), ElementsAre("end"));
}

TEST_F(InputManagerTest, TwoFingersScale) {
    Send(TouchPhase::Began, 100);
    Send(TouchPhase::Began, 200, 1);
    EXPECT_THAT(Touch(), ElementsAre("several begin", "several hold"));
    Send(TouchPhase::Moved, 250, 1);
    EXPECT_THAT(Touch(), ElementsAre("several move", "scale 1"));
    Send(TouchPhase::Moved, 150);
    EXPECT_THAT(Touch(), ElementsAre("several move", "scale -1"));
    EXPECT_THAT(Touch(), ElementsAre("several hold"));
    Send(TouchPhase::Ended, 150);
    EXPECT_THAT(Touch(), ElementsAre());
    Send(TouchPhase::Ended, 250, 1);
    EXPECT_THAT(Touch(), ElementsAre("end"));

    // The next gesture is independent of the last one.
    Touch();
    Send(TouchPhase::Began, 0);
    Touch();
    Send(TouchPhase::Began, 10, 1);
    Send(TouchPhase::Moved, 5);
    EXPECT_THAT(Touch(), ElementsAre("several begin", "several move"));
}

// Whoever follows a finger gets either its end or this.
TEST_F(InputManagerTest, ATouchThatIsTakenAwayHasNoEnd) {
    Send(TouchPhase::Began, 100);
    Touch();
    Send(TouchPhase::Cancelled, 100);
    EXPECT_THAT(Touch(), ElementsAre("cancel"));
    EXPECT_THAT(Touch(), ElementsAre("free"));

    Send(TouchPhase::Began, 100);
    Touch();
    Send(TouchPhase::Began, 200, 1);
    Touch();
    for (int finger : {0, 1}) Send(TouchPhase::Ended, 100, finger);
    Touch();
    EXPECT_THAT(Touch(), ElementsAre("cancel", "free"));

    Send(TouchPhase::Began, 100);
    TheInput().Advance();
    manager->GetMouseInput();
    TheInput().Cancel();
    TheInput().Advance();
    manager->GetMouseInput();
    EXPECT_THAT(heard, ElementsAre("begin", "cancel"));
}

TEST_F(InputManagerTest, TheMouseClicksBeforeItsEnd) {
    auto mouse = [&] {
        TheInput().Advance();
        manager->GetMouseInput();
        return std::exchange(heard, {});
    };
    Send(TouchPhase::Began, 100);
    EXPECT_THAT(mouse(), ElementsAre("begin"));
    EXPECT_THAT(mouse(), ElementsAre("hold"));
    Send(TouchPhase::Ended, 100);
    EXPECT_THAT(mouse(), ElementsAre("click", "end"));
    TheInput().SendScroll({0, -2});
    EXPECT_THAT(mouse(), ElementsAre("scale -2"));
}

TEST_F(InputManagerTest, KeysAreHeldUntilTheyGoUp) {
    InputManager::AddKeyDownListener(Note("down"));
    InputManager::AddKeyUpListener(Note("up"));
    InputManager::AddKeyHoldListener(
        [this](const std::vector<Key>& keys) { heard.push_back("held " + std::to_string(keys.size())); });
    for (Key key : {Key::A, Key::B, Key::A}) TheInput().SendKey({key, true});
    TheInput().SendKey({Key::A, false});
    TheInput().Advance();
    manager->OnUpdate();
    EXPECT_THAT(heard, ElementsAre("down", "held 1", "down", "held 2", "held 2", "up", "held 1"));

    heard.clear();
    GameFrameEntry::Shutdown();
    TheInput().SendKey({Key::B, false});
    TheInput().Advance();
    manager->OnUpdate();
    EXPECT_THAT(heard, ElementsAre());
}

}
}
