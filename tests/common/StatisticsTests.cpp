#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsControl.hpp"
#include "common/statistics/TimeToRefreshControl.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "support/SdkTest.hpp"
#include <gmock/gmock.h>

namespace GameFramework {
namespace {

using Counter = StatisticsEvent;
using Statistics = GameStatisticsExpansion;

struct StatisticsTest : SdkTest {
    int loaded = 0;

    StatisticsTest() { SetLocalNow(Date(2030, 3, 1, 12)); }
    ~StatisticsTest() override {
        Stop();
        FollowSystemClock();
    }
    void Start() {
        GameStatisticsControl::I().OnInit([this] { ++loaded; });
    }
    void Stop() {
        DataManagerPool::Instance().OnRelease();
        GameFrameEntry::disposableActions();
    }
    // Starts again at this time.
    void StartAt(Date now) {
        Stop();
        SetLocalNow(now);
        Start();
        Run(1.5, 0.1);
    }
};

TEST_F(StatisticsTest, CountsAndTellsEachChange) {
    Start();
    EXPECT_EQ(loaded, 1);
    std::vector<std::string> told;
    auto listen = [&](const Values& args) {
        std::string text;
        for (const Value& arg : args) text += arg.ToText() + " ";
        told.push_back(text);
    };
    CommonMsgDispatcher::AddEventListener("77", listen);
    Statistics::AddEventCount(77, 5);
    Statistics::AddEventCount(77, 9, 2);
    Statistics::SetEventCount(77, 9, 7);
    Statistics::SetEventCount(77, 1);
    EXPECT_EQ(Statistics::GameValue(77), 1);
    EXPECT_EQ(Statistics::GameValue(77, {"9"}), 7);
    EXPECT_EQ(Statistics::GameValue(77, {"word"}), 0);
    Statistics::SetEventCount(77, 0);
    EXPECT_EQ(Statistics::GameValue(77, {9}), 0);
    Statistics::ResetEventCount(77);
    EXPECT_THAT(told, testing::ElementsAre("5 77 ", "2 9 77 ", "5 9 77 ", "-4 77 ", "-1 77 ", "0 77 "));

    MsgDispatcher::SendMessage("Item_ItemChange", {1001, std::int64_t{-5}});
    EXPECT_EQ(Statistics::GameValue(Counter::ItemsConsume, {1001}), 5);
    EXPECT_EQ(Statistics::GameValue(Counter::ItemsGet, {1001}), 0);
    StartAt(Date(2030, 3, 1, 13));
    EXPECT_EQ(Statistics::GameValue(Counter::ItemsConsume, {1001}), 5);
    EXPECT_EQ(Statistics::GameValue(Counter::LoginTimes), 2);
}

TEST_F(StatisticsTest, CountsEachDayOnce) {
    Start();
    Run(1.5, 0.1);
    EXPECT_EQ(Statistics::GameValue(Counter::AddUpLoginDays), 1);
    DataManagerPool::Instance().SaveData();
    GameStatisticsControl::I().manager->UpdataData(false); // another copy arrives
    Statistics::AddEventCount(Counter::TodayAD, 3);
    struct Case {
        Date now;
        int days, sinceStart;
    };
    const Case cases[] = {{Date(2030, 3, 1, 23), 1, 0},
                          {Date(2030, 3, 2, 1), 2, 0},
                          {Date(2030, 3, 9, 13), 3, 8},
                          {Date(2031, 6, 1), 4, 456}, // a wrong clock
                          {Date(2030, 3, 10, 13), 5, 9}};
    for (const Case& each : cases) {
        StartAt(each.now);
        EXPECT_EQ(Statistics::GameValue(Counter::AddUpLoginDays), each.days) << each.now.Format("yyyy-MM-dd HH");
        EXPECT_EQ(Statistics::GameValue(Counter::LaunchLoginDays), each.sinceStart);
        EXPECT_EQ(Statistics::GameValue(Counter::TodayAD), each.days == 1 ? 3 : 0);
    }
}

TEST_F(StatisticsTest, BeginsAnewWithADamagedFile) {
    Start();
    GameStatisticsControl::I().manager->UpdateDataCallBack("{\"datas\": [");
    EXPECT_EQ(Statistics::GameValue(Counter::LoginTimes), 1);
}

TEST_F(StatisticsTest, RefreshesAtTheHour) {
    struct Caller : Object {
        std::vector<std::string> calls;
        void OnDay(std::int64_t now) { calls.push_back(TimeHelper::ToDateTime(now).Format("d.M. H")); }
        void OnOther(std::int64_t) { throw Error("a screen failed"); }
        void OnLeft(std::int64_t left) { calls.push_back(std::to_string(left / 3600'000)); }
    } caller;
    SetLocalNow(Date(2030, 3, 1, 3));
    auto clock = TimeToRefreshControl::I();
    clock->AddRefreshHandle(5, 0, {&caller, &Caller::OnOther});
    clock->AddRefreshHandle(5, 0, {&caller, &Caller::OnDay}, {&caller, &Caller::OnLeft});
    Run(1.5, 0.1);
    EXPECT_THAT(caller.calls, testing::ElementsAre("28.2. 5", "1"));
    clock->RemoveRefreshHandle(5, {&caller, &Caller::OnDay});
    clock->AddRefreshHandle(5, 0, {&caller, &Caller::OnDay});
    Run(1, 0.1);
    SetLocalNow(Date(2030, 2, 28, 4, 59)); // correcting the clock doesn't bring another day
    Run(1, 0.1);
    EXPECT_THAT(caller.calls, testing::ElementsAre("28.2. 5", "1", "28.2. 5"));
    SetLocalNow(Date(2030, 3, 1, 3));

    // A new day may end the game.
    clock->AddRefreshHandle(5, 0, [](std::int64_t) { MsgDispatcher::SendMessage(GlobalEventType::ExitGame); },
                            {&caller, &Caller::OnLeft});
    clock->AddRefreshHandle(5, 0, {&caller, &Caller::OnDay});
    Run(2, 0.1);
    EXPECT_EQ(caller.calls.size(), 3);
}

}
}
