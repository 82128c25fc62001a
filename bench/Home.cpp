// The home screen: how long the player waits for it, what it costs at rest, and the slowest frame while tabs change.
#include "bench/RunningHome.hpp"
#include "game/home/MenuTabUI.hpp"
#include <benchmark/benchmark.h>

namespace {

using namespace Proj_vekt;

void StartToHome(benchmark::State& state) {
    for (auto _ : state) RunningHome home;
}
BENCHMARK(StartToHome)->Unit(benchmark::kMillisecond)->Iterations(5);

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
