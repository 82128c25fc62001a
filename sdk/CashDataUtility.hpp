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
    int RemoveAdsState = 0;                                         // 1: bought free of adverts
    // Always empty; they belong to the file's form.
    std::vector<std::string> OnceReportEvent, EventReportQueue, EventReportFailQueue;

    // The guide's entry, made where it is missing.
    static GuideCashData& GetGuideCashData(int guideId, std::vector<GuideCashData>& list);
};
BOOST_DESCRIBE_STRUCT(CashData, (),
                      (StartguideCount, CompleteguideCount, OnceReportKeys, RemoveAdsState, OnceReportEvent,
                       EventReportQueue, EventReportFailQueue))

// What it remembers for all games.
struct GlobalCashData {
    std::vector<std::string> GameIsplayed; // the games that were ever started
    std::string lastGameName;
};
BOOST_DESCRIBE_STRUCT(GlobalCashData, (), (GameIsplayed, lastGameName))

// The bridge's own memory: two plain files beside the saved games. Save after each change.
//
//     CashDataUtility::SDKCashData().RemoveAdsState = 1;
//     CashDataUtility::SaveCashData();
struct CashDataUtility {
    // Of the running game: another game has its own, and a new one begins empty.
    static CashData& SDKCashData();
    static GlobalCashData& SDKGlobalCashData();
    // Reads both files again.
    static void LoadCashData();
    static void SaveCashData();
    static void SaveGlobalCashData();
};

}
