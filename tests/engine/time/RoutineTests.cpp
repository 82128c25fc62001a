#include "engine/app/Frame.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Routine.hpp"
#include "support/LogRecorder.hpp"
#include <cmath>
#include <gtest/gtest.h>

using namespace engine;

namespace {

std::string steps;

struct Host : RoutineHost {
    Routine Count(int n) {
        for (int i = 0; i < n; ++i) {
            steps += 'a';
            co_await NextFrame{};
        }
        steps += '!';
    }
    Routine Watch() {
        co_await Until([this] {
            steps += Alive() ? 'w' : '?';
            return false;
        });
    }
    Routine WatchWith(Ref<Host> other) { co_await other->Watch(); }
};

Routine AllWaits() {
    steps += '1';
    co_await NextFrame{};
    steps += '2';
    co_await EndOfFrame{};
    steps += '3';
    co_await Seconds(0.1);
    steps += '4';
    co_await Until([left = 2]() mutable { return left-- == 0; });
    steps += '5';
}

Routine Fails(std::string text) {
    co_await NextFrame{};
    throw Error(text);
}

Routine CatchesChild() {
    try {
        co_await Fails("a text that is too long to be stored within the string object itself");
    } catch (const Error& error) {
        steps += error.what()[0];
    }
    co_await NextFrame{};
    steps += 'c';
}

struct Guard {
    ~Guard() { steps += '~'; }
};
Ref<RunningRoutine> running;
Routine StopsItself(Result<int> ready) {
    Guard guard;
    co_await NextFrame{};
    StopRoutine(running);
    steps += 's';
    co_await ready;
    steps += "never";
}

Routine Reads(Result<int> answer) { steps += std::to_string(co_await answer); }
Routine PassesOn(Result<int> from, Result<int> to) { to.Complete(co_await from + 1); }
Routine AnswersLater(Result<int> answer) {
    co_await NextFrame{};
    answer.Complete(1);
}

Routine Nothing() { co_return; }
Routine Nested(int depth) {
    if (depth > 0)
        co_await Nested(depth - 1);
    else
        co_await NextFrame{};
}
Routine Deep() {
    for (int i = 0; i < 100'000; ++i) co_await Nothing();
    co_await Nested(20'000);
    steps += 'D';
}

struct RoutineTest : testing::Test {
    RoutineTest() { steps.clear(); }
    Host host;
};

}

TEST_F(RoutineTest, RunsToItsFirstWaitWithinTheStartAndResumesInOrder) {
    host.StartRoutine(AllWaits());
    EXPECT_EQ(steps, "1");
    RunFrame(0.02);
    EXPECT_EQ(steps, "123");
    for (int i = 0; i < 4; ++i) RunFrame(0.02);
    EXPECT_EQ(steps, "123");
    RunFrame(0.02);
    EXPECT_EQ(steps, "1234");
    RunFrame(0.02);
    RunFrame(0.02);
    EXPECT_EQ(steps, "12345");
}

TEST_F(RoutineTest, EndsWithItsHostAndWithTheObjectWhoseMemberItIs) {
    auto* other = new Host;
    host.StartRoutine(other->Count(5));
    other->StartRoutine(host.Count(5));
    RunFrame(0.02);
    EXPECT_EQ(steps, "aaaa");
    steps.clear();
    host.StartRoutine(other->Watch());
    host.StartRoutine(host.WatchWith(other));
    Bury(*other);
    RunFrame(0.02);
    RunFrame(0.02);
    EXPECT_EQ(steps, "ww");
}

TEST_F(RoutineTest, ErrorsReachTheWaitingRoutineOrTheLog) {
    LogRecorder log;
    host.StartRoutine(CatchesChild());
    host.StartRoutine(Fails("nobody waits"));
    host.StartRoutine(host.Count(2));
    RunFrame(0.02);
    RunFrame(0.02);
    EXPECT_EQ(steps, "aaac!");
    EXPECT_TRUE(log.Has("nobody waits"));
    EXPECT_EQ(log.lines.size(), 1u);
}

TEST_F(RoutineTest, StoppedFromInsideItEndsAtTheNextWaitEvenWhereTheAnswerIsReady) {
    Result<int> ready;
    ready.Complete(1);
    running = host.StartRoutine(StopsItself(ready));
    RunFrame(0.02);
    RunFrame(0.02);
    EXPECT_EQ(steps, "s~");
    EXPECT_FALSE(running);
    StopRoutine(running);
}

TEST_F(RoutineTest, AnswersReachAllThatWaitInTheNextHandOver) {
    Result<int> answer;
    host.StartRoutine(Reads(answer));
    host.StartRoutine(Reads(answer));
    StopRoutine(host.StartRoutine(Reads(answer)));
    answer.Complete(7);
    answer.Complete(8);
    EXPECT_EQ(steps, "");
    RunFrame(0.02);
    EXPECT_EQ(steps, "77");
    host.StartRoutine(Reads(answer));
    EXPECT_EQ(steps, "777");
}

TEST_F(RoutineTest, AnswersThatMakeOthersDoSoWithinTheFrame) {
    Result<int> answers[2][3];
    for (const auto& [first, second, third] : answers) {
        host.StartRoutine(Reads(third));
        host.StartRoutine(PassesOn(second, third));
        host.StartRoutine(PassesOn(first, second));
    }
    Post([posted = answers[0][0]]() mutable { posted.Complete(1); });
    host.StartRoutine(AnswersLater(answers[1][0]));
    RunFrame(0.02);
    EXPECT_EQ(steps, "33");
}

TEST_F(RoutineTest, ScaledWaitsStandWhileTheScaleIsZero) {
    Time().SetScale(0);
    struct Waits {
        static Routine Scaled() {
            co_await Seconds(1);
            steps += 's';
        }
        static Routine Real() {
            co_await RealSeconds(1);
            steps += 'r';
        }
    };
    host.StartRoutine(Waits::Scaled());
    host.StartRoutine(Waits::Real());
    RunFrame(2.5);
    EXPECT_EQ(steps, "r");
    EXPECT_FLOAT_EQ(Time().UnscaledDeltaTime(), 2.5f);
    EXPECT_EQ(Time().DeltaTime(), 0);
    Time().SetScale(1);
    for (int i = 0; i < 4; ++i) RunFrame(2.5);
    EXPECT_EQ(steps, "rs"); // scaled time counts at most a third of a second per frame
}

TEST_F(RoutineTest, LongAndDeepChainsDoNotGrowTheStack) {
    host.StartRoutine(Deep());
    RunFrame(0.02);
    EXPECT_EQ(steps, "D");
}

TEST_F(RoutineTest, AWaitEndsAtTheNextStepAtTheEarliest) {
    struct Waits {
        static Routine Beat(double seconds) {
            for (;;) {
                co_await Seconds(seconds);
                steps += 'b';
            }
        }
    };
    LogRecorder log;
    for (double seconds : {0.0, -1.0, 1e-12, double(INFINITY)}) host.StartRoutine(Waits::Beat(seconds));
    RunFrame(0.02);
    EXPECT_EQ(steps, "bbb");
    EXPECT_TRUE(log.lines.empty());
    host.StartRoutine(Waits::Beat(NAN));
    EXPECT_TRUE(log.Has("A time is not a number"));
}

TEST_F(RoutineTest, OneThatEndsWithinTheConstructorLeavesItsObjectAlone) {
    struct Starter : Counted {
        explicit Starter(Host& host) { host.StartRoutine(Greet()); }
        Routine Greet() {
            steps += 'g';
            co_return;
        }
    };
    Own<Starter> starter = Make<Starter>(host);
    EXPECT_EQ(steps, "g");
    EXPECT_TRUE(starter->Alive());
}
