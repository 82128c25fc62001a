#include "framework/core/BigNumExtension.hpp"
#include "support/LogRecorder.hpp"
#include <cmath>
#include <gtest/gtest.h>

namespace GameFramework {
namespace {

using B = BigNumExtension;

BigInteger Big(std::string_view digits) { return BigInteger::Parse(digits).value(); }

TEST(BigNumExtension, ShowsNumbersShortly) {
    B::SetBigNumSymbol({{3, "K"}, {6, "M"}, {9, "B"}});
    struct {
        const char *value, *text;
    } cases[] = {
        {"0", "0"},           {"5", "0.05"},       {"50", "0.50"},       {"100", "1"},
        {"150", "1.50"},      {"1234", "12.3"},    {"1200", "12"},       {"99999", "999"},
        {"100000", "1.00K"},  {"123456", "1.23K"}, {"12345600", "123K"}, {"123456789012", "1.23B"},
        {"-123456", "-1.2K"}, {"-5", "-0.05"},     {"-50", "-.50"},      {"-1234", "-12"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(B::BigToString(Big(value)), text) << value;

    B::SetBigNumSymbol({{1, "x"}, {2, "y"}});
    EXPECT_EQ(B::BigToString(1000), "1x");
    EXPECT_EQ(B::BigToString(1100), "1.1x");
}

TEST(BigNumExtension, ReadsTexts) {
    EXPECT_EQ(B::GetPowByString("12.5", true, true), 1200);
    EXPECT_EQ(B::GetPowByString("12.5", true), 0);
    EXPECT_EQ(B::GetPowByString("abc", false, true), 0);
    EXPECT_EQ(B::GetPowByString("-007", false), -7);
    EXPECT_EQ(B::GetPowByString("123456789012345678901234567890", true).ToText(), "12345678901234567890123456789000");
    EXPECT_EQ(B::GetDigit(123456), 3);
}

TEST(BigNumExtension, CalculatesWithFactors) {
    EXPECT_EQ(B::MulityWithFloat(12345, 1.5f), 18517);
    EXPECT_EQ(B::MulityWithFloat(12345, -1.5), -18517);
    EXPECT_EQ(B::MulityWithFloat(1000, 0.1f), 100);
    EXPECT_EQ(B::MulityWithFloat(1000, 1e-9), 0);
    EXPECT_EQ(B::MulityWithFloat(12345, 0.0), 0);
    EXPECT_GT(B::MulityWithFloat(1, INFINITY), Big("340000000000000000000000000000000000000"));
    EXPECT_EQ(B::MulityWithTest(12345, 0), 1);
    EXPECT_EQ(B::MulityWithTest(1000, 0.5f), 500);
    EXPECT_EQ(B::Division(BigInteger(1000), 2.5f), 400);
    EXPECT_THROW(B::Division(BigInteger(1000), 0.001f), std::exception);
    EXPECT_FLOAT_EQ(B::Division(Big("30000000000000000000000"), Big("10000000000000000000000")), 3.030303f);
    EXPECT_EQ(B::Division(BigInteger(0), BigInteger(5)), 0);
    EXPECT_TRUE(std::isinf(B::Division(BigInteger(1000), BigInteger(1))));
    EXPECT_EQ(B::Pow(100000, 2), 100000000);
    EXPECT_EQ(B::MultiplyFloat(0.1, 3), 0.3);
    EXPECT_EQ(B::ReductDouble(0.3, 0.1), 0.2);
    EXPECT_EQ(B::ReductDouble(1e20, 1), 99999999999999999999.0);
}

TEST(BigNumExtension, BoostsTheIncomeOfTheTimeAway) {
    EXPECT_EQ(B::OfflineGain(100, 100, 50, {}), 0);
    EXPECT_EQ(B::OfflineGain(100, 200, 50, {}), 5000);
    LogRecorder log;
    OfflineAdd boosts[] = {{0, 1000, 10000}, {150, 300, 5000}, {200, 400, 10000}, {180, 120, 10000}};
    EXPECT_EQ(B::OfflineGain(100, 200, 50, boosts), 5000 + 5000 + 1250);
    EXPECT_TRUE(log.Has("离线增量收益结束时间不能小于开始时间"));
}

}
}
