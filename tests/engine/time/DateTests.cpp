#include "engine/app/Frame.hpp"
#include "engine/base/Object.hpp"
#include "engine/time/Date.hpp"
#include <gtest/gtest.h>

using namespace engine;

TEST(Date, CountsOverMonthsAndYears) {
    EXPECT_EQ(Date(2024, 2, 28, 22).AddHours(3), Date(2024, 2, 29, 1));
    EXPECT_EQ(Date(2023, 12, 31, 23, 59, 59, 999).AddMilliseconds(1), Date(2024, 1, 1));
    EXPECT_EQ(Date(2024, 12, 31).DayOfYear(), 366);
    EXPECT_EQ(Date(1970, 1, 1).DayOfWeek(), 4);
    EXPECT_EQ(Date(2026, 3, 1, 5).DayOfWeek(), 0);
    EXPECT_EQ(Date(2024, 5, 6, 7, 8, 9, 10).Midnight(), Date(2024, 5, 6));
    EXPECT_EQ(Date(), Date(1, 1, 1));
    EXPECT_EQ(Date(1970, 1, 1) - Date(), 62135596800000);
    EXPECT_EQ(Date().AddDays(-1), Date());
    EXPECT_THROW(Date(2023, 2, 29), Error);
}

TEST(Date, ReadsAndWritesTheUsualTexts) {
    const Date date(1970, 1, 1, 20, 5, 9, 7);
    const std::pair<std::string_view, const char*> texts[] = {
        {Date::ShortPattern, "1/1/1970"},
        {Date::LongPattern, "Thursday, January 1, 1970"},
        {Date::FullPattern, "Thursday, January 1, 1970 8:05:09 PM"},
        {"yyyyMMddHHmmss", "19700101200509"},
        {"[HH:mm:ss:fff]", "[20:05:09:007]"},
        {"yyyy.MM.dd h:mm", "1970.01.01 8:05"}};
    for (auto [pattern, text] : texts) EXPECT_EQ(date.Format(pattern), text);
    EXPECT_EQ(Date(2000, 1, 1).Format("h tt"), "12 AM");

    const Date second(1970, 1, 1, 20, 5, 9);
    EXPECT_EQ(Date::Parse("Thursday, January 1, 1970 8:05:09 PM", Date::FullPattern), second);
    for (const char* text : {"1970-01-01 20:05:09", "1970/1/1 20:05:09", "1/1/1970 8:05:09 PM", "1970-01-01T20:05:09 "})
        EXPECT_EQ(Date::Parse(text), second) << text;
    EXPECT_EQ(Date::Parse("2024-5-6"), Date(2024, 5, 6));
    for (const char* text : {"", "2024-13-01", "2024-02-30", "20240101", "1/1/1970 8:05x"})
        EXPECT_FALSE(Date::Parse(text)) << text;
    for (const char* text : {"2024010112000", "2024010112000x", "202401011200000"})
        EXPECT_FALSE(Date::Parse(text, "yyyyMMddHHmmss")) << text;
}

TEST(Date, AClockThatWasSetGoesWithTheFrames) {
    SetLocalNow(Date(2024, 12, 31, 23, 59, 59));
    for (int i = 0; i < 75; ++i) RunFrame(0.02);
    EXPECT_EQ(LocalNow(), Date(2025, 1, 1, 0, 0, 0, 500));
    FollowSystemClock();
    EXPECT_GT(LocalNow().Year(), 2024);
}
