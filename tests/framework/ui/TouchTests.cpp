#include "engine/time/Clock.hpp"
#include "framework/ui/UIExtension.hpp"
#include "framework/ui/touch/ButtonExtension.hpp"
#include "framework/ui/touch/ButtonScale.hpp"
#include "framework/ui/touch/ClickIsOverUI.hpp"
#include "framework/ui/touch/LongPressOrClickEventTrigger.hpp"
#include "support/FrameworkTest.hpp"
#include "support/UIScene.hpp"
#include <gmock/gmock.h>

using namespace GameFramework;
using testing::ElementsAre;

namespace {

struct TouchTest : FrameworkTest, UIScene {
    Ref<SceneObject> node = Picture("button", root, {100, 100, 200, 200});
    static constexpr Vec2 Inside{200, 200}, Outside{600, 200};
    std::vector<std::string> heard;
    Action Hear(std::string what) {
        return [this, what] { heard.push_back(what); };
    }
    void Hold(Vec2 at, double seconds) {
        for (double t = 0; t < seconds; t += 0.02) Touch(at);
    }
};

struct Shop : Object {
    std::vector<std::string> calls;
    void OnTab(int tab) { calls.push_back("tab " + std::to_string(tab)); }
    void OnBuy(const std::string& what, int count) { calls.push_back(what + " x " + std::to_string(count)); }
};

}

TEST_F(TouchTest, TellsTapsFromLongPresses) {
    struct Case {
        const char* what;
        double hold;
        Vec2 release;
        double timeScale;
        int longPresses, clicks;
    };
    DragEventListener::Get(root); // like a list around the node
    for (const Case& each : std::vector<Case>{{"a tap", 0.3, Inside, 1, 0, 1},
                                              {"a long press", 0.8, Inside, 1, 1, 0},
                                              {"slides off the node", 0.3, Outside, 1, 0, 0},
                                              {"drags the list", 0.3, {200, 240}, 1, 0, 0},
                                              {"is held while the game stands", 2, Inside, 0, 0, 1}}) {
        Ref<SceneObject> target = Picture("target", root, {100, 100, 200, 200});
        auto pressOrClick = target->Add<LongPressOrClickEventTrigger>();
        auto press = target->Add<LongPressEventTrigger>();
        int longPresses = 0, clicks = 0, others = 0;
        pressOrClick->onLongPress.Add([&] { ++longPresses; });
        pressOrClick->onClick.Add([&] { ++clicks; });
        press->onLongPress.Add([&] { ++others; });
        engine::Time().SetScale(each.timeScale);
        Hold(Inside, each.hold);
        EXPECT_EQ(longPresses, each.longPresses) << each.what << ", while the finger is down";
        Touch(each.release);
        Touch(each.release, false);
        engine::Time().SetScale(1);
        for (int i = 0; i < 50; ++i) RunFrame(0.02);
        EXPECT_EQ(longPresses, each.longPresses) << each.what;
        EXPECT_EQ(others, each.longPresses) << each.what;
        EXPECT_EQ(clicks, each.clicks) << each.what;
        DestroyNow(target);
    }
}

TEST_F(TouchTest, KeepsOneHandlerForANodeAndAllOfAButton) {
    node->Get<Image>()->SetCatchesTaps(false); // as in most templates
    AddClick(node, Hear("first"));
    AddClick(node, Hear("second"));
    AddDown(node, Hear("down"));
    AddUp(node->Get<Image>(), Hear("up"));
    Tap(Inside);
    EXPECT_THAT(heard, ElementsAre("down", "up", "second"));

    heard.clear();
    Ref<Button> button = Picture("real", root, {400, 100, 100, 100})->Add<Button>();
    MsgDispatcher::AddEventListener("GF_UIButtonClick", [&](const Values& args) {
        heard.push_back("message of " + args[0].AsObject<Button>()->Node().Name());
    });
    AddClick(button, Hear("first"));
    AddClick(button, Hear("second"));
    Tap({450, 150});
    EXPECT_THAT(heard, ElementsAre("first", "message of real", "second", "message of real"));
    ButtonExtension::AddRemoveListener(button->clicked, Hear("only"));
    heard.clear();
    button->Click();
    EXPECT_THAT(heard, ElementsAre("only"));
}

TEST_F(TouchTest, HandsFixedValuesToHandlers) {
    Shop shop;
    AddClick(node, &shop, &Shop::OnTab, 3);
    Tap(Inside);
    AddClick(node->Get<Image>(), &shop, &Shop::OnBuy, "gold", 5);
    Tap(Inside);
    EXPECT_THAT(shop.calls, ElementsAre("tab 3", "gold x 5"));

    Vec2 at;
    bool none = false;
    AddClick(node, [&](Value arg, PointerEvent& event) {
        none = arg.IsNull();
        at = event.position;
    });
    Tap(Inside);
    EXPECT_TRUE(none);
    EXPECT_EQ(at, Inside);
}

TEST_F(TouchTest, ADraggedNodeIsNotClicked) {
    Ref<DragEventListener> drag = DragEventListener::Get(node, 7);
    EXPECT_EQ(drag->arg.ToInt(), 7);
    AddDragEnd(node, Hear("end"));
    EXPECT_TRUE(drag->arg.IsNull());
    drag->onBeginDrag = [&](PointerEvent&) { heard.push_back(drag->isDragging ? "late" : "begin"); };
    drag->onClick = [&](PointerEvent&) { heard.push_back("click"); };
    Touch(Inside);
    Touch({240, 200});
    PointerEvent other;
    drag->OnPointerClick(other); // from a second finger
    Touch({240, 200}, false);
    Tap(Inside);
    EXPECT_THAT(heard, ElementsAre("begin", "end", "click"));
}

TEST_F(TouchTest, AButtonFollowsTheFinger) {
    node->transform.SetLocalScale(Vec3(2));
    Ref<Button> button = node->Add<Button>();
    Ref<ButtonScale> scale = node->Add<ButtonScale>();
    auto size = [&] { return node->transform.LocalScale().x; };
    RunFrame(0.02);

    Hold({250, 250}, 0.2);
    EXPECT_FLOAT_EQ(size(), 1.6f);
    Touch({250, 250}, false);
    for (int i = 0; i < 10; ++i) RunFrame(0.02);
    EXPECT_FLOAT_EQ(size(), 2);

    button->SetInteractable(false);
    Hold({250, 250}, 0.2);
    Touch({250, 250}, false);
    EXPECT_FLOAT_EQ(size(), 2);

    button->SetInteractable(true);
    scale->IsRepeating = true;
    Hold({250, 250}, 0.2);
    EXPECT_FLOAT_EQ(size(), 2);
    scale->OnHold();
    scale->OnHold(); // ignored
    float smallest = 2;
    for (int i = 0; i < 10; ++i) {
        RunFrame(0.01);
        smallest = std::min(smallest, size());
    }
    EXPECT_NEAR(smallest, 0.8f, 0.05f);
    RunFrame(0.02);
    EXPECT_FLOAT_EQ(size(), 1);
    Touch({250, 250}, false);
}

TEST_F(TouchTest, AButtonThatHidesStaysHidden) {
    node->Add<Button>();
    node->Add<ButtonScale>();
    AddClick(node->Get<Button>(), [&] { SetVisible(node, false); });
    SetVisible(node, false); // before its first frame
    RunFrame(0.02);
    SetVisible(node, true);
    Touch(Inside);
    Touch(Inside, false);
    for (int i = 0; i < 20; ++i) RunFrame(0.02);
    EXPECT_FALSE(IsVisible(node));
    SetVisible(node, true);
    Hold(Inside, 0.2);
    EXPECT_FLOAT_EQ(node->transform.LocalScale().x, 0.8f);
    Touch(Outside, false);
}

TEST_F(TouchTest, KnowsWhatLiesOnTheUI) {
    EXPECT_TRUE(ClickIsOverUI::IsPointerOverUIObject(Inside));
    EXPECT_FALSE(ClickIsOverUI::IsPointerOverUIObject(Outside));
    EXPECT_TRUE(ClickIsOverUI::IsPointerOverUIObject(canvas, Inside));
    DestroyNow(events);
    EXPECT_TRUE(ClickIsOverUI::IsPointerOverUIObject(Outside));
}
