#pragma once
#include "engine/base/Fields.hpp"
#include "framework/core/RandomHelper.hpp"
#include "framework/core/ReferencePool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// What is saved of the level leaderboard.
struct RankData {
    int playerCurRank = 0;      // 1 is the best
    std::string curPlayerScore; // in hundredths, with the digits that its display text shows
    int playerDay = 0;          // of the year, when the rank last fell
};
BOOST_DESCRIBE_STRUCT(RankData, (), (playerCurRank, curPlayerScore, playerDay))

// What a row of the leaderboard shows.
struct RankItemData : IReference {
    int rankIndex = 0;
    std::string countryN, name, score; // the sprite of a flag; the score as it is written
    void Clear() override { *this = {}; }

    // Of "us;Emma;1.2K". A name may contain ";".
    void Read(int rank, std::string_view row);
};

// A value to draw by weight.
struct RandomData : RandomObject {
    int Value = 0;
};

}
