#include "engine/ui/Gui.hpp"
#include "support/UIScene.hpp"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::ElementsAre;

namespace {

// A field, a list of commands below a window, and a button at the bottom.
class Panel : public GuiComponent {
public:
    std::string input = "1";
    std::vector<std::string> done;
    Vec2 scroll;
    int commands = 20;

    void OnGui() override {
        Gui& gui = TheGui();
        input = gui.TextField(input, 50);
        scroll = gui.BeginScrollView(scroll, 200);
        for (int i = 0; i < commands; ++i) {
            if (gui.Button("command " + std::to_string(i), 45)) done.push_back(std::to_string(i) + " " + input);
            gui.Space(5);
        }
        gui.EndScrollView();
        gui.FlexibleSpace();
        if (gui.Button("close", 100)) commands = 0;
    }

private:
    BOOST_DESCRIBE_CLASS(Panel, (GuiComponent), (), (), ())
};

struct GuiTest : testing::Test, UIScene {
    Ref<Panel> panel = NewObject("panel")->Add<Panel>();
    // By the distance from the top; on this screen, a unit is two pixels.
    Vec2 At(float y) { return {300, 1920 - 2 * y}; }
};

}

TEST_F(GuiTest, ControlsAnswerWhereTheyAreUsed) {
    Tap(At(50 + 20));
    Tap(At(50 + 50 + 47)); // the gap below the second command
    EXPECT_THAT(panel->done, ElementsAre("0 1"));

    Tap(At(25));
    TheInput().SendText("23");
    TheInput().SendKey({.key = Key::Backspace, .down = true});
    RunFrame(0.02);
    Tap(At(50 + 50 + 20));
    EXPECT_THAT(panel->done, ElementsAre("0 1", "1 23")) << "keys come before typed text";
    TheInput().SendText("nobody listens any more");
    RunFrame(0.02);
    EXPECT_EQ(panel->input, "23");

    // A drag scrolls and presses nothing.
    Touch(At(200));
    Touch(At(180));
    Touch(At(100));
    Touch(At(100), false);
    EXPECT_EQ(panel->scroll.y, 100);
    EXPECT_EQ(panel->done.size(), 2u);
    Tap(At(50 + 20));
    EXPECT_EQ(panel->done.back(), "2 23");
    Tap(At(950));
    EXPECT_EQ(panel->commands, 0);
    RunFrame(0.02);
    EXPECT_EQ(panel->scroll.y, 0);
}

TEST_F(GuiTest, NobodyElseHearsWhatIsMeantForIt) {
    Input& input = TheInput();
    RunFrame(0.02);
    Touch(At(50 + 20));
    EXPECT_FALSE(input.PointerDown() || input.PointerHeld());
    Touch(At(600)); // it stays with the GUI until it has ended
    EXPECT_TRUE(input.Touches().empty());
    Touch(At(600), false);
    EXPECT_FALSE(input.PointerUp());
    Touch(At(600));
    EXPECT_TRUE(input.PointerDown());
    Touch(At(600), false);

    auto press = [&](Key key) {
        input.SendKey({.key = key, .down = true});
        input.SendKey({.key = key});
        RunFrame(0.02);
        return input.KeyDown(key);
    };
    EXPECT_TRUE(press(Key::P));
    Tap(At(25));
    EXPECT_FALSE(press(Key::P)) << "somebody types";
    panel->SetEnabled(false);
    RunFrame(0.02);
    EXPECT_TRUE(press(Key::P)) << "the field has gone";
}
