#include "engine/base/Numbers.hpp"
#include "engine/base/Random.hpp"
#include "engine/base/Text.hpp"
#include <cmath>
#include <gtest/gtest.h>

using namespace engine;

namespace {
enum class Speed { Slow, Fast = 7 };
BOOST_DESCRIBE_ENUM(Speed, Slow, Fast)
}

TEST(Text, NumbersInTheGeneralFormat) {
    const std::pair<double, const char*> doubles[] = {{0, "0"},
                                                      {-0.0, "0"},
                                                      {0.1 + 0.2, "0.3"},
                                                      {100, "100"},
                                                      {-1234.5, "-1234.5"},
                                                      {1e14, "100000000000000"},
                                                      {1e15, "1E+15"},
                                                      {0.0001, "0.0001"},
                                                      {0.00001, "1E-05"},
                                                      {-1.25e-7, "-1.25E-07"},
                                                      {1e300, "1E+300"},
                                                      {999999999999999.9, "1E+15"}};
    for (auto [number, text] : doubles) EXPECT_EQ(ToText(number), text);
    const std::pair<float, const char*> floats[] = {
        {0.1f, "0.1"}, {1234567, "1234567"}, {12345678, "1.234568E+07"}, {16.5f, "16.5"}};
    for (auto [number, text] : floats) EXPECT_EQ(ToText(number), text);
}

TEST(Text, FormatsFillTheirPlaces) {
    EXPECT_EQ(Format("{0}:{1:D2}:{1:D2}", 3, 7), "3:07:07");
    EXPECT_EQ(Format("{{0}} {2} {x} { } {0", 1), "{0} {2} {x} { } {0");
    EXPECT_EQ(Format("{0}|{1}|{2}|{3}", Speed::Fast, true, nullptr, "text"), "Fast|True||text");
    const std::tuple<Value, const char*, const char*> numbers[] = {
        {0.125, "F2", "0.13"},      {2.5, "F0", "3"},
        {9.96, "F1", "10.0"},       {0.04, "F1", "0.0"},
        {-0.04, "F1", "0.0"},       {1234.5, "F2", "1234.50"},
        {0.1f, "F3", "0.100"},      {0.5, "P0", "50%"},
        {0.256, "P1", "25.6%"},     {5, "00", "05"},
        {1.25, "0.0", "1.3"},       {3, "0.000", "3.000"},
        {-5, "D3", "-005"},         {10, "X2", "0A"},
        {171, "x2", "ab"},          {0.0004, "0.000", "0.000"},
        {0.0005, "0.000", "0.001"}, {INT64_MAX, "D", "9223372036854775807"},
        {"text", "D2", "text"}};
    for (const auto& [number, format, text] : numbers) EXPECT_EQ(FormatNumber(number, format), text) << format;
}

TEST(Text, ParsingSaysWhatIsNoNumber) {
    EXPECT_EQ(ParseInt(" 12\r\n"), 12);
    EXPECT_EQ(ParseInt("+5"), 5);
    for (const char* text : {"", " ", "1.5", "12a", "2147483648", "+-1", "--1"}) EXPECT_FALSE(ParseInt(text)) << text;
    EXPECT_EQ(ParseDouble("-1.5e2"), -150);
    EXPECT_EQ(ParseDouble("1e-999"), 0);
    EXPECT_EQ(ParseFloat("0.1"), 0.1f);
    for (const char* text : {"", "nan", "inf", "1,5", "0x10", "e5"}) EXPECT_FALSE(ParseDouble(text)) << text;
}

TEST(Text, WalksByCharacterAndSurvivesBrokenOnes) {
    EXPECT_EQ(ToCharacters("aé兵😀"), U"aé兵😀");
    EXPECT_EQ(ToCharacters("a\xC3(\xE5\x85\xF0\x9F\xFF\xC0\x80"),
              U"a\xFFFD(\xFFFD\xFFFD\xFFFD\xFFFD\xFFFD\xFFFD\xFFFD");
    EXPECT_EQ(ToUtf16("兵😀"), u"兵😀");
    EXPECT_TRUE(IsNumber(U'7') && IsNumber(U'½') && IsNumber(U'٣') && !IsNumber(U'七'));
    EXPECT_EQ(Split("a,,b", ","), (std::vector<std::string>{"a", "", "b"}));
    EXPECT_EQ(Replace("a--b", "-", "+"), "a++b");
    EXPECT_EQ(ParseColor("#FF000080"), (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_FALSE(ParseColor("#12345G"));
}

TEST(Numbers, ConversionsCutAndClamp) {
    EXPECT_EQ(Truncate<int>(-2.9), -2);
    EXPECT_EQ(Truncate<int>(3e9), INT32_MAX);
    EXPECT_EQ(Truncate<std::int64_t>(1e30), INT64_MAX);
    EXPECT_EQ(Truncate<int>(std::nan("")), 0);
    EXPECT_EQ(Round(2.5), 2);
    EXPECT_EQ(Round(0.375, 2), 0.38);
}

TEST(Value, TellsTypesApartAndConvertsOnRequest) {
    Value number = 5;
    EXPECT_TRUE(number.Is<int>() && !number.Is<std::int64_t>());
    EXPECT_THROW(number.As<std::int64_t>(), Error);
    EXPECT_EQ(Value("12").ToInt(), 12);
    EXPECT_EQ(Value(3e10).ToInt(), INT32_MAX);
    EXPECT_EQ(Value(Speed::Fast).ToInt(), 7);
    EXPECT_TRUE(Value("True").ToBool());
    EXPECT_EQ(Value().ToText(), "null");
    EXPECT_EQ(Value(0.5f).ToText(), "0.5");
    EXPECT_EQ(Value(Make<Counted>()).ToText(), "engine.Counted");
}

TEST(Random, RangesKeepTheirEndsAndSeedsRepeat) {
    Random random(5);
    bool seen[3] = {};
    for (int i = 0; i < 200; ++i) seen[random.Range(-1, 2) + 1] = true;
    EXPECT_TRUE(seen[0] && seen[1] && seen[2]);
    EXPECT_EQ(random.Range(4, 4), 4);
    EXPECT_NO_THROW(random.Range(INT32_MIN, INT32_MAX));
    FixSeeds(7);
    int first = TheRandom().Range(0, 1'000'000);
    std::uint32_t seed = NewSeed();
    FixSeeds(7);
    EXPECT_EQ(TheRandom().Range(0, 1'000'000), first);
    EXPECT_EQ(NewSeed(), seed);
}
