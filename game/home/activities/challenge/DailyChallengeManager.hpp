#pragma once
#include "framework/core/TimeExtend.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

// The levels of a challenge that haven't been drawn yet.
struct DailyChallengeLevelPool {
    int id = 0;
    std::vector<int> pool;
};
BOOST_DESCRIBE_STRUCT(DailyChallengeLevelPool, (), (id, pool))

struct DailyChallengeData {
    struct LevelData {
        int id = 0, level = 11;
    };
    static constexpr std::int64_t DAY_STAMP = TimeExtend::Day;

    std::int64_t lastTime = 0; // when the last day began, in milliseconds as in TimeHelper
    int lastPassIndex = 1;     // the challenge to play next
    int awardState = 0;        // a bit for each challenge whose rewards have been given
    std::vector<DailyChallengeLevelPool> pools;
    std::vector<LevelData> todayLevels;

    // Fills in what the record lacks, and draws new levels if a day has passed.
    void OnInit();
    // Draws a new level for each challenge.
    void RandomLevels();
    // True until this challenge's reward, or a later one's, has been given.
    bool GetAwardState(int id) const { return awardState >> id == 0; }
    int TodayLevel(int id) const;
};
BOOST_DESCRIBE_STRUCT(DailyChallengeData::LevelData, (), (id, level))
BOOST_DESCRIBE_STRUCT(DailyChallengeData, (), (lastTime, lastPassIndex, awardState, pools, todayLevels))

// Stores the player's daily challenges.
class DailyChallengeManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    DailyChallengeData Data;

    void ResetForNewDay(std::int64_t timestamp);
    int GetChallengeLevel(int id) const;

    void OnInit() override { UpdataData(true); }
    void OnSave() override { SaveLocalData(ToJson(Data)); }
    void UpdateDataCallBack(const std::string& json) override;
};

}
