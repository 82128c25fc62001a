#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct RaceActData {
    int index = 0; // 0 is the player
    std::string name, country;
    int speed = 1;        // minutes for a level
    double cur_level = 0; // levels since the start
    int last_level = 0;   // as the player has last seen it
    int rank = 0;
};
BOOST_DESCRIBE_STRUCT(RaceActData, (), (index, name, country, speed, cur_level, last_level, rank))

struct RaceActivityData {
    bool isInAct = false;
    std::int64_t time_raceActivity = 0; // the start, in seconds of ServerTimeModule
    std::string string_today;           // the day of the next two
    int num_todayVictory = 0;
    bool isStartAct = false;
    int actTargetLevel = 0; // to be won
    int actInitLevel = 0;   // won before the start
    std::vector<RaceActData> list_raceAct;
};
BOOST_DESCRIBE_STRUCT(RaceActivityData, (),
                      (isInAct, time_raceActivity, string_today, num_todayVictory, isStartAct, actTargetLevel,
                       actInitLevel, list_raceAct))

// Keeps the race and today's victories.
class RaceDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    RaceActivityData data;

    // Call this before reading or counting today's victories: a new day begins with none.
    void CheckDay();
    void CountVictory();

    void OnInit() override { UpdataData(true); }
    void OnSave() override { SaveLocalData(ToJson(data)); }
    void UpdateDataCallBack(const std::string& json) override;
};

}
