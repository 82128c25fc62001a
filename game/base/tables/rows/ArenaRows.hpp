#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace Proj_vekt {

// Ranges hold their first and last number.

struct ArenaDailyRewardConfig {
    int id = 0;
    std::vector<int> rankRange, itemId, itemCount;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ArenaDailyRewardConfig, (), (id, rankRange, itemId, itemCount))

struct ArenaSeasonRewardConfig {
    int id = 0;
    std::vector<int> rankRange, itemId, itemCount;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ArenaSeasonRewardConfig, (), (id, rankRange, itemId, itemCount))

struct ArenaInitAiSocreConfig {
    int id = 0;
    std::vector<int> rankRnage;
    int maxCup = 0, minCup = 0;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ArenaInitAiSocreConfig, (), (id, rankRnage, maxCup, minCup))

// The cups won and lost at a rank, and the maps used. The id is also the opponent's grade.
struct ArenaCupRangeConfig {
    int id = 0;
    std::vector<int> rankRange, growCup, reduceCup, mapId;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ArenaCupRangeConfig, (), (id, rankRange, growCup, reduceCup, mapId))

// How many cups players start a season with if they had fewer than `basecup` in the last one.
struct ArenaInheritanceConfig {
    int id = 0, basecup = 0, inheritancup = 0;
    std::string sym; // "=": exactly `inheritancup`, "-": that many fewer
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(ArenaInheritanceConfig, (), (id, basecup, inheritancup, sym))

struct RankSubConfig {
    int id = 0;
    int areaValue = 0;          // applies to ranks up to this one
    std::vector<int> randValue; // places climbed
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(RankSubConfig, (), (id, areaValue, randValue))

// Names of opponents, by their country's language.
struct AINameConfig {
    int id = 0;
    std::string en, ja, ko, ru, sp, fr, po, ge, In, It, Ma;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(AINameConfig, (), (id, en, ja, ko, ru, sp, fr, po, ge, In, It, Ma))

struct CountryConfigConfig {
    int id = 0;
    int LangKey = 0; // the column of AINameConfig: 2 en, 3 ja, 4 ko, 5 ru, 6 sp, 7 fr, 8 po, 9 ge, 11 In, 12 It, 13 Ma
    std::string countryFlagName;
    std::vector<std::string> countryCode;
    int UniqueID() const { return id; }
};
BOOST_DESCRIBE_STRUCT(CountryConfigConfig, (), (id, LangKey, countryFlagName, countryCode))

}
