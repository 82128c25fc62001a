#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include <gmock/gmock.h>

namespace Proj_vekt {
namespace {

using UI::MainMenu::TaskAwardGetUI;

struct TaskAwardTest : PlayedLevelTest {
    static Ref<TaskAwardGetUI> Open() { return GameModule::UI().Show<TaskAwardGetUI>(); }
    static Ref<TaskAwardGetUI> Screen() { return GameModule::UI().GetUI<TaskAwardGetUI>(); }
    static std::string Shown() {
        std::string parts;
        for (const char* part : {"img_coin", "img_tool", "ModelRoot"})
            if (Screen()->Get(part)->ActiveInTree()) parts += std::string(part) + " ";
        Ref<Text> text = Screen()->Get<Text>("Discribe");
        return parts + (text->Node().ActiveSelf() ? text->GetText() : "-");
    }
    static void Claim() { Screen()->OnSysBackkeyClick(); }
};

TEST_F(TaskAwardTest, ShowsOneAfterTheOtherAndCanAlwaysBeLeft) {
    struct Case {
        int goods, count;
        std::optional<std::string> text;
        float scale;
        std::string shown;
    };
    const std::vector<Case> cases{{1002, 4000, {}, 1, "img_coin Diamonds x4000"},
                                  {115, 1, "Soldier", 1300, "ModelRoot Soldier"},
                                  {116, 1, "", 1300, "ModelRoot "},
                                  {10, 1, "Map", 1.5f, "img_coin Map"},
                                  {2001, 2, "Tool", 1, "img_tool Tool"},
                                  {999999, 1, {}, 1, "-"},
                                  {1001, 50, {}, 1, "img_coin Gold x50"}};
    for (const Case& each : cases) Open()->SetData(each.goods, each.count, each.text, each.scale);
    float textSize = 0;
    for (const Case& each : cases) {
        RunUntil([&] { return Screen()->IsInstance() && Shown() == each.shown; });
        EXPECT_EQ(Shown(), each.shown);
        RunFrame(0.02);
        Ref<Text> text = Screen()->Get<Text>("Discribe");
        if (textSize == 0) textSize = text->Size();
        if (each.shown != "-") EXPECT_EQ(text->Size(), textSize * (each.scale == 1300 ? 1 : each.scale));
        EXPECT_LE(Screen()->Get("ModelRoot")->ChildCount(), 1);
        // Tapping again claims nothing else.
        Claim();
        if (each.goods < 1000 || each.goods > 3000) continue;
        Claim();
        Run(0.1);
    }
    RunUntil([] { return !Screen(); });
}

TEST_F(TaskAwardTest, NeedsNoCounterToGoOn) {
    Open()->SetData(1001, 50).SetData(1002, 1);
    RunUntil([] { return Screen()->IsInstance(); });
    UIControl::I().TopInfoUI()->CloseSelf();
    RunUntil([] { return !UIControl::I().TopInfoUI(); });
    Claim();
    EXPECT_EQ(Shown(), "img_coin Diamonds x1");
    Run(0.3);
    EXPECT_EQ(Screen()->Get<Image>("img_coin")->GetColor().a, 1);
    Claim();
    RunUntil([] { return !Screen(); });
}

}
}
