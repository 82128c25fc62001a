#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct RaceActData {
    int index = 0; // 0 is the player
    std::string name, country;
    int speed = 1;        // minutes per level
    double cur_level = 0; // levels since the start
    int last_level = 0;   // when the player last saw it
    int rank = 0;
};
BOOST_DESCRIBE_STRUCT(RaceActData, (), (index, name, country, speed, cur_level, last_level, rank))

struct RaceActivityData {
    bool isInAct = false;
    std::int64_t time_raceActivity = 0; // the start, in seconds as in ServerTimeModule
    std::string string_today;           // the day that the next two fields refer to
    int num_todayVictory = 0;
    bool isStartAct = false;
    int actTargetLevel = 0; // levels to win
    int actInitLevel = 0;   // levels won before the start
    std::vector<RaceActData> list_raceAct;
};
BOOST_DESCRIBE_STRUCT(RaceActivityData, (),
                      (isInAct, time_raceActivity, string_today, num_todayVictory, isStartAct, actTargetLevel,
                       actInitLevel, list_raceAct))

// Stores the race and today's victories.
class RaceDataManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    RaceActivityData data;

    // Call this before reading or counting today's victories: it resets them when a new day begins.
    void CheckDay();
    void CountVictory();

    void OnInit() override { UpdataData(true); }
    void OnSave() override { SaveLocalData(ToJson(data)); }
    void UpdateDataCallBack(const std::string& json) override;
};

}
