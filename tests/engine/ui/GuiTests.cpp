#include "engine/ui/Gui.hpp"
#include "support/UIScene.hpp"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::ElementsAre;

namespace {

// A field, a list of commands under a window, and a button at the lower edge.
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
    // By its distance from the upper edge.
    Vec2 At(float y) { return {300, 1920 - y}; }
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
    Tap(At(1900));
    EXPECT_EQ(panel->commands, 0);
    RunFrame(0.02);
    EXPECT_EQ(panel->scroll.y, 0);
}
