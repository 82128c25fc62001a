// The home screen: how long the player waits for it, what it costs at rest, and the slowest frame while tabs change.
#include "bench/RunningHome.hpp"
#include "engine/app/DeviceFacts.hpp"
#include "game/home/MenuTabUI.hpp"
#include <benchmark/benchmark.h>
#include <filesystem>

namespace {

using namespace Proj_vekt;

void StartToHome(benchmark::State& state) {
    for (auto _ : state) RunningHome home;
    state.counters["MB"] = static_cast<double>(engine::ProcessMemory()) / 1e6;
}
BENCHMARK(StartToHome)->Unit(benchmark::kMillisecond)->Iterations(5);

// The lower bound of a start: reading the files that it opens.
void ReadBundles(benchmark::State& state) {
    std::vector<std::string> files;
    {
        RunningHome home;
        for (const Ref<engine::Bundle>& bundle : engine::OpenBundles()) {
            const std::string file = engine::Folders().streamingAssets + "/Android/Proj_vekt/" + bundle->Name();
            if (std::filesystem::exists(file)) files.push_back(file);
        }
    }
    for (auto _ : state)
        for (const std::string& file : files) benchmark::DoNotOptimize(engine::ReadFile(file));
    state.counters["files"] = static_cast<double>(files.size());
}
BENCHMARK(ReadBundles)->Unit(benchmark::kMillisecond);

// Also the lower bound of a frame in which a tab changes.
void AtRest(benchmark::State& state) {
    RunningHome home;
    RunningHome::Run(3);
    for (auto _ : state) engine::RunFrame(1.0 / 60);
}
BENCHMARK(AtRest)->Unit(benchmark::kMillisecond);

void TabsChange(benchmark::State& state) {
    for (auto _ : state) {
        RunningHome home; // each page comes into view for the first time
        RunningHome::RunUntil(
            [] { return static_cast<bool>(UIControl::I().GetMainUITrans(MenuItemType::CommanderUI)); });
        double slowest = 0;
        for (MenuItemType tab : {MenuItemType::PruchaseUI, MenuItemType::SkinShopUI, MenuItemType::StartUI}) {
            UIControl::I().MenuTabUI()->CheckUI(tab);
            slowest = std::max(slowest, SlowestFrame(30, [](float) {}));
        }
        state.SetIterationTime(slowest);
    }
}
BENCHMARK(TabsChange)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);

}
