#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace Proj_vekt {

// Row 1 holds the daily goods, row 2 the soldier skin and the scene skin.
struct SummerRewardConfig {
    int id = 0;
    std::vector<int> itemId, itemCount;
    int giftWay = 0; // unused
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(SummerRewardConfig, (), (id, itemId, itemCount, giftWay))

struct ValentineDayRewardConfig {
    int id = 0, itemId = 0, itemCount = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ValentineDayRewardConfig, (), (id, itemId, itemCount))

// A slot of the lucky wheel.
struct LuckWhellConfig {
    int id = 0, itemId = 0, itemCount = 0, Weight = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(LuckWhellConfig, (), (id, itemId, itemCount, Weight))

struct QuestionnaireConfig {
    int id = 0;
    int order = 0; // unused
    std::string title;
    std::vector<std::string> options;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(QuestionnaireConfig, (), (id, order, title, options))

struct GrandRewardsConfig {
    int id = 0;
    std::string boxName, unclaimedIcon, claimedIcon;
    int grandLevel = 0;
    std::string itemConfig;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(GrandRewardsConfig, (), (id, boxName, unclaimedIcon, claimedIcon, grandLevel, itemConfig))

}
