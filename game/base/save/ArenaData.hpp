#pragma once
#include "engine/base/Fields.hpp"
#include "game/base/Proj_vekt.hpp"
#include <memory>

namespace Proj_vekt {

// A row of the arena's ladder.
struct ArenaPlayerData {
    static constexpr int PlayerId = -1;

    int id = 0; // other players start at 1
    int p = 0;  // portrait, from 0
    int cn = 0; // cups
    std::string nm;
    int rank = 0; // from 1; 0 until the ladder is built. Not saved.
    bool IsPlayer() const { return id == PlayerId; }
};
BOOST_DESCRIBE_STRUCT(ArenaPlayerData, (), (id, p, cn, nm))

// Holders can keep a row even after the ladder is rebuilt.
using ArenaRow = std::shared_ptr<ArenaPlayerData>;

// The saved state of the arena. Times are in milliseconds, as in ServerTimeModule.
struct ArenaData {
    bool mAd = false;     // a video was watched: the next victory is worth more
    bool showTip = false; // a season has ended, but the player hasn't been told yet
    int mCount = 0;       // videos watched today
    int seasons = 1;
    int seasonEndDay = 0; // days left
    int zone = 0;
    int yesterdaysRanking = 0; // a daily reward is due for this rank; negative once claimed
    int rank = 1000;           // as of the last save
    std::int64_t seasonStartTime = 0, lastRefreshTimeStamp = 0;
    ArenaPlayerData playData;
    std::vector<ArenaPlayerData> playDatas; // the top of the ladder
};
BOOST_DESCRIBE_STRUCT(ArenaData, (),
                      (mAd, showTip, mCount, seasons, seasonEndDay, zone, yesterdaysRanking, rank, seasonStartTime,
                       lastRefreshTimeStamp, playData, playDatas))

// The player's result in a season.
struct SeasonData {
    int id = 0, r = 0, c = 0; // number, rank, cups
    std::int64_t s = 0;       // start, in seconds
    int sa = 0;               // 1: the reward was claimed
    int ze = 0;               // zone
};
BOOST_DESCRIBE_STRUCT(SeasonData, (), (id, r, c, s, sa, ze))

}
