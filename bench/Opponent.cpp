// A decision of the arena's opponent in the middle of a battle on the arena's fullest map: what it sees, what is allowed,
// and how it rates each choice.
#include "bench/RunningHome.hpp"
#include "engine/scene/World.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/duel/PlayerAI.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include <benchmark/benchmark.h>

namespace {

using namespace Proj_vekt;

void Decision(benchmark::State& state) {
    constexpr int FullestMap = 24;
    RunningHome home;
    home.RunUntil([] { return ArenaControl::I().PlayerData()->rank > 0; });
    PVPController::I().GM_specialLevel = FullestMap;
    ArenaControl::I().StartDuel();
    home.RunUntil([&] { return home.Level().CurPlayState == RunningHome::State::Running; });
    home.Run(30);
    engine::Ref<PlayerAI> agent = engine::TheWorld().Find("Agent")->Get<PlayerAI>();
    for (auto _ : state) agent->Step(agent->decisionSeconds);
    state.counters["soldiers"] = static_cast<double>(WayLineControl::I().GetAllSoldiers_campid(-1).size());
    state.counters["running"] = home.Level().CurPlayState == RunningHome::State::Running;
}
BENCHMARK(Decision)->Unit(benchmark::kMicrosecond)->Iterations(2000);

}
