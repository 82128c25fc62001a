#include "engine/base/Event.hpp"
#include <gtest/gtest.h>

using namespace engine;

namespace {

struct Listener : Object {
    std::string* calls;
    char name;
    std::function<void()> onCall;
    Listener(std::string* calls, char name) : calls(calls), name(name) {}
    void Hear() {
        *calls += name;
        if (onCall) onCall();
    }
};

}

TEST(Event, RaiseWalksTheListAsItStoodAtItsStart) {
    std::string calls;
    Listener a(&calls, 'A'), b(&calls, 'B'), c(&calls, 'C');
    Event<void()> event;
    event.Add(&a, &Listener::Hear);
    event.Add(&b, &Listener::Hear);
    event.Add(&a, &Listener::Hear);
    a.onCall = [&] {
        event.Remove(&b, &Listener::Hear);
        event.Add(&c, &Listener::Hear);
        event.Clear();
    };
    event();
    EXPECT_EQ(calls, "ABA");
    EXPECT_TRUE(event.Empty());
}

TEST(Event, RemoveTakesTheLastEqualHandler) {
    std::string calls;
    Listener a(&calls, 'A'), b(&calls, 'B');
    Event<void()> event;
    event.Add(&a, &Listener::Hear);
    event.Add(&b, &Listener::Hear);
    event.Add(&a, &Listener::Hear);
    Token token = event.Add([&] { calls += '+'; });
    event.Remove(&a, &Listener::Hear);
    event();
    EXPECT_EQ(calls, "AB+");
    event.Remove(token);
    event.Remove(token);
    event();
    EXPECT_EQ(calls, "AB+AB");
}

TEST(Event, SkipsHandlersWhoseTargetHasGone) {
    std::string calls;
    auto* a = new Listener(&calls, 'A');
    Listener b(&calls, 'B');
    Event<void()> event;
    event.Add(a, &Listener::Hear);
    event.Add({Ref<Object>(a), [&] { calls += 'L'; }});
    event.Add(&b, &Listener::Hear);
    Bury(*a);
    event();
    CollectBuried();
    event();
    EXPECT_EQ(calls, "BB");
}

TEST(Event, ErrorEndsTheRaiseAndReachesTheRaiser) {
    std::string calls;
    Event<int(int)> event;
    event.Add([&](int x) { return x + 1; });
    event.Add([&](int x) { return x == 3 ? throw Error("three") : x + 2; });
    EXPECT_EQ(event(1), 3);
    EXPECT_THROW(event(3), Error);
    EXPECT_EQ(event(5), 7);
}
