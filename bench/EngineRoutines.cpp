// Starting and finishing 10,000 routines of one frame, compared with allocating, calling and freeing as many objects.
#include "bench/KeepMemory.hpp"
#include "engine/app/Frame.hpp"
#include "engine/time/Routine.hpp"
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr int Count = 10'000;

struct Task {
    virtual ~Task() = default;
    virtual void Run() { ++runs; }
    int runs = 0;
    char state[200] = {};
};

void Objects(benchmark::State& state) {
    std::vector<std::unique_ptr<Task>> tasks(Count);
    for (auto _ : state) {
        for (auto& task : tasks) {
            task = std::make_unique<Task>();
            benchmark::DoNotOptimize(task.get());
            task->Run();
        }
        for (auto& task : tasks) {
            task->Run();
            task = nullptr;
        }
    }
}
BENCHMARK(Objects)->Unit(benchmark::kMicrosecond)->MinWarmUpTime(0.1);

Routine OneFrame(int* finished) {
    co_await NextFrame();
    ++*finished;
}

void Routines(benchmark::State& state) {
    RoutineHost host;
    int finished = 0;
    for (auto _ : state) {
        for (int i = 0; i < Count; ++i) host.StartRoutine(OneFrame(&finished));
        ResumeRoutines();
        CollectBuried();
    }
    if (finished != state.iterations() * Count) state.SkipWithError("some routines did not finish");
}
BENCHMARK(Routines)->Unit(benchmark::kMicrosecond)->MinWarmUpTime(0.1);

}
