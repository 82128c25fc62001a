// The slowest frame while each screen of the main game opens for the first time, compared with the lower bound: just
// copying its template.
#include "bench/RunningHome.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "game/base/dialogs/EvaluateUI.hpp"
#include "game/battle/screens/GiveGiftUI.hpp"
#include "game/home/SelectStageUI.hpp"
#include "game/home/account/LoginSelectBindUI.hpp"
#include "game/home/activities/festival/FestActUI.hpp"
#include "game/home/activities/wheel/LuckyWhellUI.hpp"
#include "game/home/commanders/UnlockCommanderUI.hpp"
#include "game/home/profile/UserInfoUI.hpp"
#include "game/home/rewards/RewardUI.hpp"
#include "game/home/settings/Proj_tavriStartSetupUI.hpp"
#include "game/home/shop/TipsUI.hpp"
#include "game/home/shop/offers/FirstChargeUI.hpp"
#include "game/home/shop/offers/LimitedItemBagUI.hpp"
#include "game/home/shop/offers/PiggyBankUI.hpp"
#include "game/home/shop/store/DiamondsBuyPopUI.hpp"
#include "game/home/tasks/TaskPanelUI.hpp"
#include <benchmark/benchmark.h>

namespace {

using namespace Proj_vekt;
using namespace Proj_vekt::UI::MainMenu;
using namespace Proj_vekt::UI::ActivityMenu;

// In seconds.
double CopyTemplate(const BaseUI& screen) {
    Own<ResourcesInfo> info;
    GameFrameEntry::GetModule<ResourcesModule>().LoadPrefab("UI/" + screen.UIPath(),
                                                            [&](Own<ResourcesInfo> loaded) { info = loaded; });
    RunningHome::RunUntil([&] { return static_cast<bool>(info); });
    const double start = FrameTimes::Now();
    Ref<SceneObject> copy = Instantiate(info->mainObject().As<SceneObject>(), GameModule::UI()._GetUINode("UIPopup"));
    const double time = FrameTimes::Now() - start;
    Destroy(copy);
    return time;
}

template<class Screen>
void FirstOpening(benchmark::State& state) {
    const Values args = std::is_same_v<Screen, RewardUI> ? Values{std::string("1001_3000;2001_3")} : Values{};
    double copy = 0;
    for (auto _ : state) {
        RunningHome home;
        RunningHome::Run(3);
        Ref<Screen> screen = GameModule::UI().Show<Screen>(args);
        FrameTimes times;
        while (times.count < 60 || (screen && !screen->IsInstance() && times.count < 2000)) times.Run();
        if (!screen || !screen->IsInstance()) return state.SkipWithError("The screen did not open");
        state.SetIterationTime(times.slowest);
        copy = CopyTemplate(*screen);
    }
    state.counters["copy_ms"] = copy * 1000;
}

template<class... Screens>
bool Add() {
    (benchmark::RegisterBenchmark(std::string(ShortTypeName<Screens>()).c_str(), FirstOpening<Screens>)
         ->UseManualTime()
         ->Unit(benchmark::kMillisecond)
         ->Iterations(3),
     ...);
    return true;
}
const bool added = Add<SelectStageUI, Proj_tavriStartSetupUI, UserInfoUI, EvaluateUI, TaskPanelUI, FirstChargeUI,
                       LimitedItemBagUI, TipsUI, PiggyBankUI, DiamondsBuyPopUI, RewardUI, UnlockCommanderUI, GiveGiftUI,
                       LoginSelectBindUI, LuckyWhellUI, FestActUI>();

}
