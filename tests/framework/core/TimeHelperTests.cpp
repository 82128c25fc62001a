#include "engine/app/Frame.hpp"
#include "framework/core/TimeHelper.hpp"
#include <gtest/gtest.h>

namespace GameFramework {
namespace {

using T = TimeHelper;

TEST(TimeHelper, TimestampsCountFromTheirOwnStart) {
    EXPECT_EQ(T::ToTimestampLong(Date(1970, 1, 1, 8)), 0);
    EXPECT_EQ(T::ToTimestamp(Date(1970, 1, 2, 8)), 86400);
    EXPECT_EQ(T::ToDateTime(0), Date(1970, 1, 1, 8));
    EXPECT_EQ(T::ToDateTime(std::int64_t{86'400'001}), Date(1970, 1, 2, 8, 0, 0, 1));
    EXPECT_EQ(T::ToDateTimeString(0), "Thursday, January 1, 1970");
    EXPECT_EQ(T::ToLongTimeString(0), "Thursday, January 1, 1970 8:00:00 AM");
}

TEST(TimeHelper, DurationsAsText) {
    EXPECT_EQ(T::ToHHMMSS(0), "0:00:00");
    EXPECT_EQ(T::ToHHMMSS(3725), "1:02:05");
    EXPECT_EQ(T::ToHHMMSS(360000), "100:00:00");
    EXPECT_EQ(T::ToDDHHMMSS(86399), "23h59m59s");
    EXPECT_EQ(T::ToDDHHMMSS(86400), "1d00h00m");
    EXPECT_EQ(T::ToDDHHMMSS(90061), "1d01h01m");
    EXPECT_EQ(T::MSecondToString(1234), "1.234");
    EXPECT_EQ(T::MSecondToString(59999), "59.999");
    EXPECT_EQ(T::MSecondToString(60000), "1:00.000");
    EXPECT_EQ(T::ToMMSS(std::vector{5, 9}), "05:09");
    EXPECT_EQ(T::ToMMSS({}), "");
}

TEST(TimeHelper, NotificationTimes) {
    SetLocalNow(Date(2024, 2, 28, 22, 15));
    EXPECT_EQ(T::ToSDKNotificationData(-1, 2), "2024-02-29 00:15");
    EXPECT_EQ(T::ToSDKNotificationFixedData(1, 9), "2024-02-29 09:00");
    FollowSystemClock();
}

TEST(TimeHelper, DelaysByGameTime) {
    int calls = 0;
    T::Delay(0.2f, [&] { ++calls; });
    RunFrame(0.1);
    EXPECT_EQ(calls, 0);
    RunFrame(0.1);
    RunFrame(0.1);
    EXPECT_EQ(calls, 1);
}

}
}
