#include "framework/core/RandomHelper.hpp"
#include "support/LogRecorder.hpp"
#include <gmock/gmock.h>
#include <set>

namespace GameFramework {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
using R = RandomHelper;

enum class Coin { Head, Tail };
BOOST_DESCRIBE_ENUM(Coin, Head, Tail)

TEST(RandomHelper, RangesIncludeBothEnds) {
    std::set<int> dice, percent, coins;
    for (int i = 0; i < 1000; ++i) {
        dice.insert(R::Random(1, 6));
        percent.insert(R::RandomPercent(0) + 2 * !R::RandomPercent(100));
        coins.insert(static_cast<int>(R::RandomEnum<Coin>()));
    }
    EXPECT_THAT(dice, ElementsAre(1, 2, 3, 4, 5, 6));
    EXPECT_THAT(percent, ElementsAre(0));
    EXPECT_THAT(coins, ElementsAre(0, 1));
    EXPECT_EQ(R::Random(3, 3), 3);
    EXPECT_EQ(R::Random(3, 2), 3);
    EXPECT_THROW(R::Random(3, 1), Error);
    EXPECT_EQ(R::RandomInRange({7}), 7);
    EXPECT_EQ(R::RandomInRange({8, 8}), 8);
    EXPECT_THROW(R::Random(std::vector<int>()), std::exception);
}

TEST(RandomHelper, PicksDifferentEntries) {
    EXPECT_THAT(R::Randoms(3, 0, 3), UnorderedElementsAre(0, 1, 2));
    LogRecorder log;
    EXPECT_THAT(R::Randoms(4, 0, 3), IsEmpty());
    EXPECT_TRUE(log.Has("随机次数[4]大于区间值[3]"));

    std::vector<int> list{1, 2, 3, 4};
    EXPECT_THAT(R::RandomGetNum(list, 9, true), UnorderedElementsAre(1, 2, 3, 4));
    EXPECT_THAT(list, ElementsAre(1, 2, 3, 4));
    EXPECT_EQ(R::RandomGetNum(list, 2, false).size(), 2);
    EXPECT_THAT(R::RandomGetNum(list, 0, false), IsEmpty());

    list = {1, 2};
    R::Shuffle(list);
    EXPECT_THAT(list, ElementsAre(1, 2));
}

TEST(RandomHelper, HeavyEntriesWin) {
    std::vector<RandomObject> list{{0}, {99}, {0}};
    int heavy = 0;
    for (int i = 0; i < 1000; ++i) heavy += R::GetRandomWeight(list, 1).at(0).Weight == 99;
    EXPECT_GT(heavy, 900);
    EXPECT_EQ(R::GetRandomWeight(list, 3).at(1).Weight, 99);
    EXPECT_THAT(R::GetRandomWeight(list, 4), IsEmpty());
    EXPECT_THAT(R::GetRandomWeight(list, 0), IsEmpty());
}

}
}
