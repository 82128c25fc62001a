#include "engine/base/OrderedMap.hpp"
#include <gtest/gtest.h>

using namespace engine;

TEST(OrderedMap, WalksInTheOrderOfAddingAndFillsFreedPlaces) {
    OrderedMap<std::string, int> map{{"a", 1}, {"b", 2}, {"c", 3}};
    map["a"] = 10;
    EXPECT_FALSE(map.Add("c", 9));
    EXPECT_TRUE(map.Remove("b"));
    map["d"] = 4;
    EXPECT_EQ(map.Keys(), (std::vector<std::string>{"a", "d", "c"}));
    OrderedMap<std::string, int> copy = map;
    map.Clear();
    map["z"] = 1;
    EXPECT_EQ(copy.At(0).second + copy.At(1).second, 14);
    EXPECT_EQ(map.Count(), 1u);
    EXPECT_EQ(copy.Get("z"), 0);
}

TEST(OrderedMap, AChangeDuringAWalkIsAnError) {
    OrderedMap<int, int> map{{1, 1}, {2, 2}};
    EXPECT_THROW(for (auto& [key, value] : map) map.Remove(key), std::logic_error);
    EXPECT_EQ(map.Count(), 1u);
}
