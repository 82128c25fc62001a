#include "framework/core/TimeModule.hpp"
#include "support/FrameworkTest.hpp"
#include "support/LogRecorder.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using testing::ElementsAre;

struct TimeModuleTest : FrameworkTest {
    TimeModule& time = GameFrameEntry::GetModule<TimeModule>();
    Date now{2024, 5, 6, 12};
    std::vector<int> calls;

    TimeModuleTest() {
        SetLocalNow(now);
        GameFrameEntry::Initialize(time);
        time.Start();
        time.Update(0, 0);
    }
    ~TimeModuleTest() override { FollowSystemClock(); }

    // The clock advances by these seconds, in a single frame of the same length.
    void Pass(double seconds) {
        SetLocalNow(now = now.AddSeconds(seconds));
        time.Update(static_cast<float>(seconds), static_cast<float>(seconds));
    }
    auto Note(int value) {
        return [=, this](auto...) { calls.push_back(value); };
    }
    std::vector<int> Since() { return std::exchange(calls, {}); }
};

TEST_F(TimeModuleTest, CountDownsTickAndEnd) {
    auto tick = [this](int, int remaining) { calls.push_back(remaining); };
    int id = time.SetCountDown(
        3, [this](int id) { calls.push_back(100 + id); }, tick);
    EXPECT_EQ(id, 1);
    EXPECT_EQ(time.SetCountDown(3, {}), -1);
    for (int i = 0; i < 3; ++i) Pass(1);
    Pass(1);
    EXPECT_THAT(Since(), ElementsAre(2, 1, 101));

    // 100 days and the year 2030 don't fit into 32-bit milliseconds.
    time.SetCountDown(8'640'000, Note(1));
    time.SetDeadLine(1'900'000'000, Note(2));
    time.SetDeadLineStr("1715000000.5", Note(3));
    Pass(8'639'999);
    EXPECT_THAT(Since(), ElementsAre(3));
    Pass(1);
    EXPECT_THAT(Since(), ElementsAre(1));
    Pass(200'000'000);
    EXPECT_THAT(Since(), ElementsAre(2));
}

TEST_F(TimeModuleTest, HandlersMayAddAndRemove) {
    int second = 0;
    time.SetCountDown(1, [&](int) {
        time.RemoveTime(second);
        time.SetCountDown(0, Note(3));
    });
    second = time.SetCountDown(1, Note(2));
    Pass(1);
    EXPECT_THAT(Since(), ElementsAre());
    Pass(0.1);
    EXPECT_THAT(Since(), ElementsAre(3));
    time.SetEverySecond([&](int, int) { GameFrameEntry::Shutdown(); });
    time.SetEverySecond(Note(4));
    Pass(1);
    Pass(1);
    EXPECT_THAT(Since(), ElementsAre(4));
}

TEST_F(TimeModuleTest, AHandlerThatFailsEndsAlone) {
    LogRecorder log;
    auto fail = [](auto...) { throw Error("a handler that fails"); };
    time.SetEverySecond(fail);
    time.SetEverySecond(Note(1));
    time.SetCountDown(1, fail);
    time.SetCountDown(1, Note(2));
    time.AddLoopTimer(1, fail);
    time.AddLoopTimer(1, Note(3));
    time.AddEngineTimer(1, true, fail);
    time.AddEngineTimer(1, true, Note(4));
    for (int i = 0; i < 2; ++i) Pass(1);
    EXPECT_THAT(Since(), ElementsAre(2, 1, 3, 4, 1, 3));
    EXPECT_TRUE(log.Has("a handler that fails"));
}

TEST_F(TimeModuleTest, EveryNHandlersDropWhatIsTooMuch) {
    time.SetEverySecond(Note(1), 2);
    time.SetEveryMinute(Note(60), 5);
    time.SetEveryMilliSecond(Note(0), 500);
    Pass(7);
    Pass(1);
    Pass(1);
    EXPECT_THAT(Since(), ElementsAre(1, 0, 0, 1, 0));
    calls.clear();
    Pass(290);
    EXPECT_THAT(Since(), ElementsAre(1, 0));
    Pass(60);
    EXPECT_THAT(Since(), ElementsAre(1, 0, 60));
}

TEST_F(TimeModuleTest, ClockThatIsSetBackDoesNotHoldUpWhatRuns) {
    time.SetCountDown(10, Note(10));
    time.SetEverySecond(Note(1));
    time.SetDeadLineMs(time.GetNowTime() + 10'000, Note(99));
    Pass(5);
    Pass(-3600);
    calls.clear();
    Pass(4.9);
    EXPECT_THAT(Since(), ElementsAre(1));
    Pass(0.1);
    EXPECT_THAT(Since(), ElementsAre(10));
    Pass(3600);
    EXPECT_THAT(Since(), ElementsAre(99, 1));

    // A countdown that starts before the next frame already follows the new time.
    SetLocalNow(now = now.AddSeconds(-3600));
    time.SetCountDown(10, Note(11));
    Pass(9);
    EXPECT_THAT(Since(), ElementsAre(1));
    Pass(1);
    EXPECT_THAT(Since(), ElementsAre(11, 1));
}

TEST_F(TimeModuleTest, FollowsTheServer) {
    time.SetServerTime(1000);
    EXPECT_EQ(time.GetNowTime(), 1'000'000);
    Pass(2);
    EXPECT_EQ(time.GetNowTime(), 1'002'000);
    EXPECT_EQ(time.GetNowTimeInt(), 1'714'968'002) << "by the calendar alone";
    EXPECT_EQ(time.GetToDayZeroTime(), 1'714'968'000 + 12 * 3600);
    time.SetServerTime(1'714'968'002);
}

TEST_F(TimeModuleTest, LoopTimersCountFrames) {
    int id = time.AddLoopTimer(2, true, [this](int step) { calls.push_back(step); });
    time.AddLoopTimer(0.5f, false, false, true, [this](float step) { calls.push_back(static_cast<int>(step * 10)); });
    Pass(0.9);
    Pass(0.6);
    EXPECT_THAT(Since(), ElementsAre(5, 5));
    Pass(0.6);
    EXPECT_THAT(Since(), ElementsAre(2, 5));
    EXPECT_EQ(time.GetLoopTimerValue(id), 2);

    Pass(1.2);
    EXPECT_THAT(Since(), ElementsAre()) << "the application was away";
    Pass(1);
    Pass(0.4);
    calls.clear();
    MsgDispatcher::SendMessage(GlobalEventType::NewGamePause, {true, 0});
    EXPECT_THAT(Since(), ElementsAre(1));
    MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {false});
    Pass(1);
    MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {true});
    EXPECT_EQ(time.GetLoopTimerValue(id), 3);

    time.PauseLoopTimer(id);
    Pass(1);
    EXPECT_EQ(time.GetLoopTimerValue(id), 3);
    LogRecorder log;
    time.RemoveLoopTimer(id);
    EXPECT_TRUE(log.lines.empty());
    time.PlayLoopTimer(id);
    EXPECT_TRUE(log.Has("PlayLoopTimer错误，未找到对应ID[1]的数据类"));
}

TEST_F(TimeModuleTest, TheNextGamesTimersRunAlthoughNobodyHeardTheFocusReturn) {
    MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {false});
    GameFrameEntry::ShutdownModule<TimeModule>();
    TimeModule& next = GameFrameEntry::GetModule<TimeModule>();
    next.AddEngineTimer(1, false, Note(1));
    next.Update(1, 1);
    EXPECT_THAT(Since(), ElementsAre(1));
}

TEST_F(TimeModuleTest, ATimerRemovedInTheFrameOfItsAddingNeverRuns) {
    time.RemoveLoopTimer(time.AddLoopTimer(1, Note(1)));
    time.RemoveEngineTimer(time.AddEngineTimer(0.5f, false, Note(2)));
    Pass(1);
    EXPECT_THAT(Since(), ElementsAre());
}

TEST_F(TimeModuleTest, EngineTimersCarryOver) {
    time.AddEngineTimer(2, false, Note(2), Note(0), Note(1));
    time.AddEngineEverySecondTimer(false, Note(10));
    Pass(0.75);
    EXPECT_THAT(Since(), ElementsAre(0));
    Pass(0.75);
    EXPECT_THAT(Since(), ElementsAre(1, 0, 10));
    Pass(0.75);
    EXPECT_THAT(Since(), ElementsAre(1, 0, 2, 10));
    Pass(0.75);
    EXPECT_THAT(Since(), ElementsAre(10));
}

}
}
