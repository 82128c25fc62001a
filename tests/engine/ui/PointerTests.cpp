#include "engine/ui/Button.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/RectMask.hpp"
#include "support/LogRecorder.hpp"
#include "support/UIScene.hpp"
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::string>& Heard() {
    static std::vector<std::string> heard;
    return heard;
}
std::vector<std::string> TakeHeard() { return std::exchange(Heard(), {}); }

template<class Self>
void Note(Self& self, const char* what) {
    Heard().push_back(self.Node().Name() + " " + what);
}

class Clicks : public UIComponent, public PointerClickHandler {
public:
    void OnPointerClick(PointerEvent&) override { Note(*this, "click"); }
    BOOST_DESCRIBE_CLASS(Clicks, (UIComponent), (), (), ())
};
class Breaks : public UIComponent, public PointerClickHandler {
public:
    void OnPointerClick(PointerEvent&) override {
        DestroyNow(this);
        throw Error("it is broken");
    }
    BOOST_DESCRIBE_CLASS(Breaks, (UIComponent), (), (), ())
};
class Presses : public UIComponent, public PointerDownHandler, public PointerUpHandler {
public:
    void OnPointerDown(PointerEvent&) override { Note(*this, "down"); }
    void OnPointerUp(PointerEvent&) override { Note(*this, "up"); }
    BOOST_DESCRIBE_CLASS(Presses, (UIComponent), (), (), ())
};
class Drags : public UIComponent, public BeginDragHandler, public DragHandler, public EndDragHandler {
public:
    void OnBeginDrag(PointerEvent&) override { Note(*this, "begin"); }
    void OnDrag(PointerEvent&) override { Note(*this, "drag"); }
    void OnEndDrag(PointerEvent&) override { Note(*this, "end"); }
    BOOST_DESCRIBE_CLASS(Drags, (UIComponent), (), (), ())
};
class Drops : public UIComponent, public DropHandler {
public:
    void OnDrop(PointerEvent&) override { Note(*this, "drop"); }
    BOOST_DESCRIBE_CLASS(Drops, (UIComponent), (), (), ())
};
class Hovers : public UIComponent, public PointerEnterHandler, public PointerExitHandler {
public:
    void OnPointerEnter(PointerEvent&) override { Note(*this, "enter"); }
    void OnPointerExit(PointerEvent&) override { Note(*this, "exit"); }
    BOOST_DESCRIBE_CLASS(Hovers, (UIComponent), (), (), ())
};
class Selects : public UIComponent, public SelectHandler, public DeselectHandler, public PointerDownHandler {
public:
    void OnPointerDown(PointerEvent&) override { EventSystem::Current()->Select(&Node()); }
    void OnSelect(UIEvent&) override { Note(*this, "selected"); }
    void OnDeselect(UIEvent&) override { Note(*this, "deselected"); }
    BOOST_DESCRIBE_CLASS(Selects, (UIComponent), (), (), ())
};

// A list that can be dragged contains a panel that can be clicked, which contains a picture and a button.
struct Pointer : testing::Test, UIScene {
    Ref<SceneObject> list = Picture("list", root, {0, 0, 500, 500});
    Ref<SceneObject> panel = Picture("panel", list, {100, 100, 300, 300});
    Ref<SceneObject> picture = Picture("picture", panel, {0, 0, 100, 100});
    Ref<SceneObject> button = Picture("button", panel, {200, 200, 100, 100});

    Pointer() {
        list->Add<Drags>();
        panel->Add<Clicks>();
        panel->Add<Presses>();
        button->Add<Clicks>();
        button->Add<Presses>();
        TakeHeard();
    }
};

}

TEST_F(Pointer, ATouchGoesToTheNearestListenerOfItsKind) {
    struct Case {
        const char* what;
        std::vector<Vec2> path;
        std::vector<std::string> heard;
    };
    for (const Case& each : std::vector<Case>{
             {"a tap on a picture clicks the panel above it", {{150, 150}}, {"panel down", "panel up", "panel click"}},
             {"a button keeps it to itself", {{350, 350}}, {"button down", "button up", "button click"}},
             {"a trembling finger still clicks",
              {{350, 350}, {365, 350}},
              {"button down", "button up", "button click"}},
             {"a drag moves the list and clicks nothing",
              {{350, 350}, {370, 350}, {372, 350}},
              {"button down", "button up", "list begin", "list drag", "list drag", "list end"}},
             {"beside everything", {{700, 700}}, {}},
         }) {
        SCOPED_TRACE(each.what);
        for (Vec2 at : each.path) Touch(at);
        Touch(each.path.back(), false);
        EXPECT_EQ(TakeHeard(), each.heard);
    }
}

TEST_F(Pointer, OneThatFailsKeepsNobodyElseFromHearing) {
    Ref<SceneObject> sign = Picture("sign", root, {600, 0, 100, 100});
    sign->Add<Breaks>();
    sign->Add<Clicks>();
    LogRecorder log;
    Tap({650, 50});
    EXPECT_THAT(TakeHeard(), ElementsAre("sign click"));
    EXPECT_TRUE(log.Has("it is broken"));
}

TEST_F(Pointer, OnlyATouchThatEndsOnTheObjectClicks) {
    // Nothing here can be dragged.
    Ref<SceneObject> free = Picture("free", root, {600, 0, 100, 100}),
                     other = Picture("other", root, {800, 0, 100, 100});
    free->Add<Clicks>();
    other->Add<Clicks>();
    Touch({650, 50});
    Touch({850, 50});
    Touch({850, 50}, false);
    EXPECT_THAT(TakeHeard(), IsEmpty());
    Touch({650, 50});
    Touch({750, 50});
    Touch({690, 50});
    Touch({690, 50}, false);
    EXPECT_THAT(TakeHeard(), ElementsAre("free click"));
    Touch({650, 50});
    Touch({650, 50}, false, true);
    EXPECT_THAT(TakeHeard(), IsEmpty());
}

TEST_F(Pointer, AnInnerDragListenerKeepsTheDragAndDropsIt) {
    Ref<SceneObject> target = Picture("target", root, {600, 0, 100, 100});
    target->Add<Drops>();
    button->Add<Drags>();
    Touch({350, 350});
    Touch({650, 50});
    Touch({650, 50}, false);
    EXPECT_THAT(TakeHeard(),
                ElementsAre("button down", "button begin", "button drag", "button up", "target drop", "button end"));
}

TEST_F(Pointer, EnterAndExitFollowTheTree) {
    for (Ref<SceneObject> node : {panel, picture, button}) node->Add<Hovers>();
    Touch({150, 150}, true);
    Touch({350, 350}, true);
    Touch({350, 350}, false);
    RunFrame(0.02);
    EXPECT_THAT(TakeHeard(), testing::IsSupersetOf({"picture enter", "panel enter", "picture exit", "button enter",
                                                    "button exit", "panel exit"}));
    // On the way from the picture to the button, the finger stayed on the panel.
    Touch({150, 150});
    TakeHeard();
    Touch({350, 350});
    auto heard = TakeHeard();
    EXPECT_EQ(std::count(heard.begin(), heard.end(), "panel exit"), 0);
}

TEST_F(Pointer, FingersLeaveAMouseStays) {
    auto touch = [](TouchPhase phase, std::initializer_list<Vec2> places) {
        int finger = 0;
        for (Vec2 place : places) TheInput().SendTouch(finger++, phase, place);
        RunFrame(0.02);
    };
    auto staysAfter = [&](std::initializer_list<Vec2> places) {
        touch(TouchPhase::Began, places);
        EXPECT_TRUE(events->PointerOverUI());
        touch(TouchPhase::Ended, places);
        RunFrame(0.02);
        return events->PointerOverUI();
    };
    EXPECT_FALSE(staysAfter({{350, 350}}));
    EXPECT_FALSE(staysAfter({{350, 350}, {150, 150}}));
    TheInput().SendMouse({350, 350});
    RunFrame(0.02);
    EXPECT_TRUE(events->PointerOverUI());
    EXPECT_TRUE(staysAfter({{350, 350}})) << "a click";
}

TEST_F(Pointer, ADoubleTapIsNotForWhatItsFirstTapHasUncoveredOrOpened) {
    auto wait = [](int frames = 20) {
        while (frames-- > 0) RunFrame(0.02);
    };
    Ref<SceneObject> screen = Picture("screen", root, {0, 0, 500, 500});
    screen->Add<Clicks>();
    Tap({350, 350});
    TakeHeard();
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), ElementsAre("screen click")) << "it is still there";
    screen->SetActive(false);
    for (int frames : {0, 15}) { // in a series of taps, the next one may come before the player has seen the change
        wait(frames);
        Tap({350, 350});
        EXPECT_THAT(TakeHeard(), ElementsAre("button down", "button up"));
    }
    Tap({150, 150});
    EXPECT_THAT(TakeHeard(), testing::Contains("panel click")) << "elsewhere";
    wait();
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), testing::Contains("button click"));
    screen->SetActive(true);
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), testing::IsEmpty());
    RunFrame(0.6); // the phone took that long to draw the screen, so nobody has seen it yet
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), testing::IsEmpty());
    wait();
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), ElementsAre("screen click"));
    screen->SetActive(false);
    for (int frame = 0; frame < 9; ++frame) RunFrame(0.1);
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), testing::Contains("button click")) << "a slow phone has shown the change by now";

    Picture("offer", screen, {360, 300, 100, 100})->Add<Clicks>();
    screen->SetActive(false);
    wait();
    Tap({350, 350});
    screen->SetActive(true);
    TakeHeard();
    Tap({370, 350});
    EXPECT_THAT(TakeHeard(), testing::IsEmpty()) << "a finger never comes down at the same place twice";
    screen->SetActive(false);
    wait();
    Tap({305, 350});
    TakeHeard();
    Tap({295, 350});
    EXPECT_THAT(TakeHeard(), testing::Contains("panel click")) << "a neighbour";
}

TEST_F(Pointer, WhatCatchesTouches) {
    auto hit = [&](Vec2 at) {
        auto hits = RaycastAll(at);
        return hits.empty() ? std::string() : hits.front()->Node().Name();
    };
    Ref<SceneObject> cover = Picture("cover", root, {0, 0, 1080, 1920});
    Ref<Image> image = cover->Get<Image>();
    EXPECT_EQ(hit({150, 150}), "cover");
    image->SetColor({1, 1, 1, 0});
    EXPECT_EQ(hit({150, 150}), "cover") << "a transparent one still catches";
    image->SetCatchesTaps(false);
    EXPECT_EQ(hit({150, 150}), "picture");
    image->SetCatchesTaps(true);
    cover->transform.SetLocalScale(Vec3(0));
    EXPECT_EQ(hit({150, 150}), "picture") << "hidden by its scale";
    cover->transform.SetLocalScale(Vec3(1));

    // A canvas of its own in front: higher orders come first, and without an enabled raycaster, touches pass through.
    Ref<Canvas> own = cover->Add<Canvas>();
    own->SetOverrideSorting(true);
    EXPECT_EQ(hit({150, 150}), "picture");
    Ref<Raycaster> raycaster = cover->Add<Raycaster>();
    EXPECT_EQ(hit({150, 150}), "cover");
    own->sortingOrder = -1;
    EXPECT_EQ(hit({150, 150}), "picture");
    own->sortingLayer = SortingLayer::UIWindow;
    EXPECT_EQ(hit({150, 150}), "cover");
    EXPECT_EQ(raycaster->Raycast({150, 150}).size(), 1u);
    raycaster->SetEnabled(false);
    EXPECT_EQ(hit({150, 150}), "picture");
}

TEST_F(Pointer, MasksCutTouchesToo) {
    picture->transform.Rect().SetSize({500, 100});
    EXPECT_EQ(RaycastAll({550, 150}).size(), 1u);
    panel->Add<RectMask>();
    EXPECT_EQ(RaycastAll({550, 150}).size(), 0u);
    EXPECT_EQ(RaycastAll({150, 150}).front()->Node().Name(), "picture");
}

TEST_F(Pointer, ThePressedControlStaysSelected) {
    button->Add<Selects>();
    Tap({350, 350});
    EXPECT_EQ(events->Selected(), button);
    EXPECT_THAT(TakeHeard(), testing::Contains("button selected"));
    Tap({150, 150});
    EXPECT_EQ(events->Selected(), nullptr);
    EXPECT_THAT(TakeHeard(), testing::Contains("button deselected"));
}

TEST_F(Pointer, ReturnPressesTheSelectedControlUnderTheMouse) {
    int clicks = 0;
    button->Add<Button>()->clicked.Add([&] { ++clicks; });
    Tap({350, 350});
    TheInput().SendMouse({350, 350});
    auto pressReturn = [&] {
        clicks = 0;
        TheInput().SendKey({.key = Key::Return, .down = true});
        TheInput().SendKey({.key = Key::Return});
        RunFrame(0.02);
        return clicks;
    };
    EXPECT_EQ(pressReturn(), 1);
    Ref<SceneObject> dialog = Picture("dialog", root, {0, 0, 1080, 1920});
    EXPECT_EQ(pressReturn(), 0);
    dialog->SetActive(false);
    EXPECT_EQ(pressReturn(), 1);
    TheInput().SendMouse({700, 700});
    EXPECT_EQ(pressReturn(), 0);
}

TEST_F(Pointer, SwitchedOffInTheMiddleOfATouchNothingHangs) {
    Touch({350, 350});
    EXPECT_TRUE(events->PointerOverUI());
    events->SetEnabled(false);
    EXPECT_THAT(TakeHeard(), ElementsAre("button down", "button up"));
    EXPECT_EQ(EventSystem::Current(), nullptr);
    Touch({350, 350}, false);
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), IsEmpty());
    events->SetEnabled(true);
    Tap({350, 350});
    EXPECT_THAT(TakeHeard(), ElementsAre("button down", "button up", "button click"));
}
