#include "engine/input/Input.hpp"
#include <gtest/gtest.h>

namespace engine {
namespace {

using enum TouchPhase;

TEST(Input, TouchesGoThroughOnePhaseAFrame) {
    Input input;
    auto phases = [&] {
        input.Advance();
        std::vector<TouchPhase> all;
        for (const Touch& touch : input.Touches()) all.push_back(touch.phase);
        return all;
    };
    using Phases = std::vector<TouchPhase>;

    // A tap and the next press, all between two frames.
    input.SendTouch(0, Began, {10, 10});
    input.SendTouch(0, Moved, {12, 10});
    input.SendTouch(0, Ended, {12, 10});
    input.SendTouch(0, Began, {50, 50});
    EXPECT_EQ(phases(), Phases{Began});
    EXPECT_EQ(input.PointerPosition(), Vec2(10, 10));
    EXPECT_TRUE(input.PointerDown() && input.PointerHeld() && !input.PointerUp());
    EXPECT_EQ(phases(), Phases{Ended});
    EXPECT_EQ(input.Touches()[0].movement, Vec2(2, 0));
    EXPECT_TRUE(!input.PointerDown() && !input.PointerHeld() && input.PointerUp());
    EXPECT_EQ(phases(), Phases{Began});
    EXPECT_EQ(input.PointerPosition(), Vec2(50, 50));

    // A second finger. The moves within one frame add up; if they lead nowhere, there was no move.
    input.SendTouch(3, Began, {100, 100});
    input.SendTouch(0, Moved, {51, 50});
    input.SendTouch(0, Moved, {53, 50});
    EXPECT_EQ(phases(), (Phases{Moved, Began}));
    EXPECT_EQ(input.Touches()[0].movement, Vec2(3, 0));
    input.SendTouch(0, Moved, {60, 50});
    input.SendTouch(0, Moved, {53, 50});
    EXPECT_EQ(phases(), (Phases{Stationary, Stationary}));
    input.SendTouch(0, Ended, {53, 50});
    EXPECT_EQ(phases(), (Phases{Ended, Stationary}));
    EXPECT_EQ(phases(), Phases{Stationary});
    EXPECT_TRUE(input.PointerHeld()) << "by the other finger";
    input.Cancel();
    EXPECT_EQ(phases(), Phases{Cancelled});
    EXPECT_EQ(phases(), Phases{});

    input.multiTouch = false;
    input.SendTouch(1, Began, {1, 1});
    input.SendTouch(2, Began, {2, 2});
    EXPECT_EQ(phases(), Phases{Began});
    input.SendTouch(2, Ended, {2, 2});
    input.SendTouch(1, Ended, {1, 1});
    EXPECT_EQ(phases(), Phases{Ended});
}

TEST(Input, KeysGoDownOnceAndRepeatAsEvents) {
    Input input;
    input.SendKey({Key::Escape, true});
    input.SendKey({Key::Escape, false});
    input.SendKey({Key::D, true});
    input.Advance();
    EXPECT_TRUE(input.KeyDown(Key::Escape) && !input.KeyHeld(Key::Escape)) << "a short press is not lost";
    EXPECT_TRUE(input.KeyDown(Key::D) && input.KeyHeld(Key::D));
    input.SendKey({Key::D, true});
    input.SendScroll({0, 1});
    input.SendText("dé");
    input.Advance();
    EXPECT_TRUE(!input.KeyDown(Key::D) && input.KeyHeld(Key::D) && !input.KeyDown(Key::Escape));
    ASSERT_EQ(input.KeyEvents().size(), 1);
    EXPECT_TRUE(input.KeyEvents()[0].down && input.KeyEvents()[0].repeat);
    EXPECT_EQ(input.Scroll(), Vec2(0, 1));
    EXPECT_EQ(input.TypedText(), "dé");
    input.Cancel();
    input.Advance();
    EXPECT_FALSE(input.KeyHeld(Key::D));
    EXPECT_EQ(input.Scroll(), Vec2());
    EXPECT_EQ(input.TypedText(), "");
}

}
}
