#include "support/FrameworkTest.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::ElementsAre;

struct Listener : Object {
    std::vector<std::string> heard;
    std::function<void()> onMessage = [] {};
    void OnMessage(const Values& args) {
        std::string line;
        for (const Value& arg : args) line += arg.ToText() + " ";
        heard.push_back(line);
        onMessage();
    }
};
constexpr auto OnMessage = &Listener::OnMessage;

TEST_F(FrameworkTest, MessagesReachTheirHandlersInOrderOfAdding) {
    Listener a;
    MsgDispatcher::AddEventListener("x", {&a, OnMessage});
    MsgDispatcher::AddEventListener("x", {&a, OnMessage});
    MsgDispatcher::SendMessage("x", {1, true});
    MsgDispatcher::SendMessage("X");
    EXPECT_THAT(a.heard, ElementsAre("1 True ", "1 True "));

    MsgDispatcher::RemoveEventListener("x", {&a, OnMessage});
    MsgDispatcher::SendMessageGetKey("x", {"a", 2.5});
    EXPECT_THAT(a.heard, ElementsAre("1 True ", "1 True ", "a 2.5 x "));

    MsgDispatcher::RemoveEventListener("x", {&a, OnMessage});
    EXPECT_FALSE(MsgDispatcher::HasEventListener("x"));
}

TEST_F(FrameworkTest, WhatStandsReachesAllWhoeverFails) {
    Listener first, second;
    first.onMessage = [] {
        MsgDispatcher::ClearEvent();
        throw Error("a screen has gone");
    };
    for (Listener* each : {&first, &second}) MsgDispatcher::AddEventListener("x", {each, OnMessage});
    MsgDispatcher::SendToAll("x", {7});
    EXPECT_THAT(second.heard, ElementsAre("7 "));

    for (Listener* each : {&first, &second}) MsgDispatcher::AddEventListener("x", {each, OnMessage});
    EXPECT_THROW(MsgDispatcher::SendMessage("x"), Error) << "other senders hear of it";
    EXPECT_EQ(second.heard.size(), 1);
}

TEST_F(FrameworkTest, AMessageReachesThoseWhoListenedWhenItWasSent) {
    Listener first, late;
    auto removed = std::make_unique<Listener>(), gone = std::make_unique<Listener>();
    first.onMessage = [&] {
        MsgDispatcher::RemoveEventListener("x", {removed.get(), OnMessage});
        MsgDispatcher::ClearEvent();
        MsgDispatcher::AddEventListener("x", {&late, OnMessage});
        gone.reset();
    };
    for (Listener* each : {&first, gone.get(), removed.get()}) MsgDispatcher::AddEventListener("x", {each, OnMessage});

    MsgDispatcher::SendMessage("x");
    EXPECT_EQ(removed->heard.size(), 1);
    EXPECT_TRUE(late.heard.empty());
    MsgDispatcher::SendMessage("x");
    EXPECT_EQ(first.heard.size(), 1);
    EXPECT_EQ(late.heard.size(), 1);
}

}
}
