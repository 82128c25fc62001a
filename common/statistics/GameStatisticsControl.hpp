#pragma once
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/statistics/GameStatisticsManager.hpp"

namespace GameFramework {

// Starts the statistics with a game, and ends them with it.
class GameStatisticsControl : public Object {
public:
    static GameStatisticsControl& I();

    // The callback is called once the data is loaded, which may be before this returns.
    void OnInit(Action initOver = {});

    Ref<GameStatisticsManager> manager; // null before the start
    OrderedMap<int, GameStatisticsExpansion::ValueFunc> valueFuncs;

private:
    void OnUpdate();
    void Dispose();
    void RegisterValueFuncs();
    int updateId_ = 0;
};

}
