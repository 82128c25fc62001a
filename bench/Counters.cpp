// What it costs to count an event with all tasks and achievements of the game: a battle counts many.
#include "bench/RunningHome.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include <benchmark/benchmark.h>

namespace {

using namespace Proj_vekt;
using Events = MineStatisticsEventConfig;

template<int Events::*Event>
void Counted(benchmark::State& state) {
    RunningHome home;
    const int id = GameModule::Config().mineStatisticsEventConfig.*Event;
    for (auto _ : state) GameFramework::GameStatisticsExpansion::AddEventCount(id, 1);
}
BENCHMARK(Counted<&Events::DailyCompleteLv>)->Name("BattleWon")->Unit(benchmark::kMicrosecond);
BENCHMARK(Counted<&Events::DailyUseProp>)->Name("SkillUsed")->Unit(benchmark::kMicrosecond);

}
