#pragma once
#include <boost/describe/class.hpp>
#include <cstdint>
#include <vector>

namespace Proj_morlu {

// The saved progress. The main game also reads levelId, adsPlayCount and VarID.
struct LevelData {
    int levelId = 1; // the next one to play
    std::int64_t gold = 0;
    int adsPlayCount = 0;            // videos that were watched
    int VarID = -1;                  // rises with each change
    std::int64_t saveTimestamp = -1; // of the last save, see TimeHelper
    std::vector<int> UnloadMaps;     // the places that were announced
    std::vector<int> BagCharacterIds;
    // Repeats of the last fight, which comes again until a release adds more. -1: the save is older than this count.
    int repeats = -1;
};
BOOST_DESCRIBE_STRUCT(LevelData, (),
                      (levelId, gold, adsPlayCount, VarID, saveTimestamp, UnloadMaps, BagCharacterIds, repeats))

}
