// From the start button to the first soldier: all that the main thread does, and its slowest frame. The lower bound to
// compare them with: as many frames of the level once it runs.
#include "bench/RunningHome.hpp"
#include <benchmark/benchmark.h>

namespace {

void LevelEntry(benchmark::State& state) {
    using State = Proj_vekt::Constant::PlayStateEnum;
    double slowest = 0, running = 0;
    for (auto _ : state) {
        RunningHome home;
        RunningHome::Run(3);
        Proj_vekt::LevelControl& level = RunningHome::Level();
        level.SetCurLevel(static_cast<int>(state.range(0)));
        FrameTimes entry, after;
        level.SetPlaySate(State::Enter, false);
        while (level.CurPlayState != State::Running && entry.count < 5000) {
            level.IsGuideLv = false; // no lessons
            entry.Run();
        }
        if (level.CurPlayState != State::Running) return state.SkipWithError("The level did not begin");
        while (after.count < entry.count) after.Run();
        state.SetIterationTime(entry.sum);
        slowest = std::max(slowest, entry.slowest);
        running = after.sum;
    }
    state.counters["slowest_ms"] = slowest * 1000;
    state.counters["running_ms"] = running * 1000;
}
BENCHMARK(LevelEntry)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(3)->Arg(3)->Arg(58);

}
