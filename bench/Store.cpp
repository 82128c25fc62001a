// The slowest frame while the store slides in right after the start, when its shelves are still being filled, and while it
// is scrolled from end to end.
#include "common/Components.hpp"
#include "engine/app/Components.hpp"
#include "engine/base/Log.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/battle/field/PlayedLevelTest.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/shop/store/StorePurchaseUI.hpp"
#include <benchmark/benchmark.h>
#include <chrono>

namespace {

using namespace Proj_vekt;

struct Classes {
    Classes() {
        engine::SetLogToConsole(false);
        engine::RegisterEngineClasses();
        GameFramework::RegisterCommonClasses();
    }
};
struct Home : Classes, PlayedLevelTest {
    Home() { engine::SetBackgroundThreads(true); } // pictures are read there, as for the player
    void TestBody() override {}
};

template<class Each>
double SlowestFrame(int frames, const Each& each) {
    using Clock = std::chrono::steady_clock;
    std::chrono::duration<double> slowest{};
    for (int frame = 0; frame < frames; ++frame) {
        each(static_cast<float>(frame) / static_cast<float>(frames));
        const Clock::time_point start = Clock::now();
        engine::RunFrame(1.0 / 60);
        slowest = std::max<std::chrono::duration<double>>(slowest, Clock::now() - start);
    }
    return slowest.count();
}

void StoreOpens(benchmark::State& state) {
    for (auto _ : state) {
        Home home;
        Home::RunUntil([] { return UIControl::I().CurUIType == MenuItemType::StartUI && UIControl::I().StoreUI(); });
        UIControl::I().MenuTabUI()->OpenShopUICoinPage();
        state.SetIterationTime(SlowestFrame(60, [](float) {}));
    }
}
BENCHMARK(StoreOpens)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);

void StoreScrolls(benchmark::State& state) {
    Home home;
    Home::RunUntil([] {
        auto store = UIControl::I().StoreUI();
        return store && store->IsInstance() && store->Get("objSkillPackContent")->ChildCount() == 18;
    });
    UIControl::I().MenuTabUI()->OpenShopUICoinPage();
    Home::Run(1);
    Ref<ScrollView> list = UIControl::I().StoreUI()->Get<ScrollView>("objScvContent");
    for (auto _ : state)
        state.SetIterationTime(SlowestFrame(100, [&](float part) { list->SetPosition({0, part}); }));
}
BENCHMARK(StoreScrolls)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(5);

}
