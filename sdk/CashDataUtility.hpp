#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace GameFramework {

struct GuideCashData {
    int guideId = 0, count = 0;
};
BOOST_DESCRIBE_STRUCT(GuideCashData, (), (guideId, count))

// What the bridge remembers for one game.
struct CashData {
    std::vector<GuideCashData> StartguideCount, CompleteguideCount; // how often each guide began and ended
    std::vector<std::string> OnceReportKeys;                        // events that are never sent again
    int RemoveAdsState = 0;                                         // 1: the player has bought "no adverts"
    // Always empty; kept only because they are part of the file format.
    std::vector<std::string> OnceReportEvent, EventReportQueue, EventReportFailQueue;

    // Returns the guide's entry; creates it if missing.
    static GuideCashData& GetGuideCashData(int guideId, std::vector<GuideCashData>& list);
};
BOOST_DESCRIBE_STRUCT(CashData, (),
                      (StartguideCount, CompleteguideCount, OnceReportKeys, RemoveAdsState, OnceReportEvent,
                       EventReportQueue, EventReportFailQueue))

// What the bridge remembers across all games.
struct GlobalCashData {
    std::vector<std::string> GameIsplayed; // every game ever started
    std::string lastGameName;
};
BOOST_DESCRIBE_STRUCT(GlobalCashData, (), (GameIsplayed, lastGameName))

// The bridge's own state, in two plain files beside the saved games. Save after each change.
//
//     CashDataUtility::SDKCashData().RemoveAdsState = 1;
//     CashDataUtility::SaveCashData();
struct CashDataUtility {
    // The running game's data. Each game has its own; a new game starts with empty data.
    static CashData& SDKCashData();
    static GlobalCashData& SDKGlobalCashData();
    // Reads both files again.
    static void LoadCashData();
    static void SaveCashData();
    static void SaveGlobalCashData();
};

}
