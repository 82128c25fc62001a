// The slowest frame while the store slides in right after the start, when its shelves are still being filled, and while it
// is scrolled from end to end.
#include "bench/RunningHome.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/shop/store/StorePurchaseUI.hpp"
#include <benchmark/benchmark.h>

namespace {

using namespace Proj_vekt;

void StoreOpens(benchmark::State& state) {
    for (auto _ : state) {
        RunningHome home;
        RunningHome::RunUntil([] { return static_cast<bool>(UIControl::I().StoreUI()); });
        UIControl::I().MenuTabUI()->OpenShopUICoinPage();
        state.SetIterationTime(SlowestFrame(60, [](float) {}));
    }
}
BENCHMARK(StoreOpens)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);

void StoreScrolls(benchmark::State& state) {
    RunningHome home;
    RunningHome::RunUntil([] {
        auto store = UIControl::I().StoreUI();
        return store && store->IsInstance() && store->Get("objSkillPackContent")->ChildCount() == 18;
    });
    UIControl::I().MenuTabUI()->OpenShopUICoinPage();
    RunningHome::Run(1);
    Ref<ScrollView> list = UIControl::I().StoreUI()->Get<ScrollView>("objScvContent");
    for (auto _ : state) state.SetIterationTime(SlowestFrame(100, [&](float part) { list->SetPosition({0, part}); }));
}
BENCHMARK(StoreScrolls)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);

}
