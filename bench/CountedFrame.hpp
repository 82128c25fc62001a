#pragma once
#include "bench/Allocations.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "engine/app/Frame.hpp"
#include "engine/render/DeviceScreen.hpp"
#include "engine/render/GraphicsFacts.hpp"
#include "engine/render/Rendering.hpp"
#include "engine/render/Screen.hpp"
#include <SDL.h>
#include <benchmark/benchmark.h>

// For benchmarks of frames: what a frame costs besides time. bench/costs.sh adds the processor's instructions.
//
//     for (auto _ : state) CountedFrame();
//     Tell(state);
inline std::size_t countedAllocations = 0;

// bench/costs.sh counts the instructions in here.
[[gnu::noinline]] void CountedFrame() {
    const std::size_t before = allocations;
    engine::RunFrame(1.0 / 60);
    countedAllocations += allocations - before;
}

// From now on, draws as a phone does, with bench/EmptyDriver.c in place of its graphics driver.
inline void OpenPhoneScreen() { engine::TheScreen().Open(engine::Surface::Offscreen, 1080, 2400); }

inline void Tell(benchmark::State& state) {
    const engine::DrawStatistics& drawn = engine::LastDrawStatistics();
    auto tell = [&](const char* name, auto value) { state.counters[name] = static_cast<double>(value); };
    tell("allocations", std::exchange(countedAllocations, 0) / state.iterations());
    tell("calls", drawn.calls);
    tell("triangles", drawn.triangles);
    tell("MB", engine::ReadHeap().used >> 20);
    // A phone draws the screen straight into its window. Here it has a picture of its own, which doesn't count.
    constexpr std::size_t Picture = 1080 * 2400 * 8 * engine::DeviceScreen::Samples;
    tell("deviceMB", (engine::ReadGraphicsFacts().memory - Picture) >> 20);
}
