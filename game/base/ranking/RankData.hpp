#pragma once
#include "engine/base/Fields.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/core/ReferencePool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The saved part of the level leaderboard.
struct RankData {
    int playerCurRank = 0;      // 1 is the best
    std::string curPlayerScore; // in hundredths, as precise as the displayed text
    int playerDay = 0;          // day of the year when the rank last fell
};
BOOST_DESCRIBE_STRUCT(RankData, (), (playerCurRank, curPlayerScore, playerDay))

// What a row of the leaderboard shows.
struct RankItemData : IReference {
    int rankIndex = 0;
    std::string countryN, name, score; // flag sprite, name, and score as displayed
    void Clear() override { *this = {}; }

    // Reads a row such as "us;Emma;1.2K". A name may contain ";".
    void Read(int rank, std::string_view row);
};

// A value for weighted draws.
struct RandomData : RandomObject {
    int Value = 0;
};

}
