// A frame of the second game's fullest fight in the real game: 30 creatures with their blows, shots and effects.
#include "bench/CountedFrame.hpp"
#include "bench/RunningHome.hpp"
#include "engine/app/Components.hpp"
#include "engine/base/Log.hpp"
#include "modes/SecondGameTest.hpp"

namespace {

struct FullFight : SecondGameTest {
    void TestBody() override {}
    void Begin() {
        Player().SetLevelId(60);
        for (int i = 0; i < 14; ++i) Grid().PurchasePlayerCharacter(i % 3 * 1000 + 1008);
        CloseWindows();
        Level().Relax_ReStart();
        RunUntil([] { return Level().ConfigLevelId == 60 && IsReady(); });
        CloseWindows();
        Level().Relax_Start();
        Run(2);
    }
};

void SecondFight(benchmark::State& state) {
    engine::SetConsoleLog(engine::ConsoleLog::Nothing);
    engine::RegisterEngineClasses();
    FullFight fight;
    OpenPhoneScreen();
    fight.Begin();
    for (auto _ : state) CountedFrame();
    Tell(state);
    state.counters["fighting"] = fight.Level().ActiveUpdate;
}
// The longest frame while the next level is built.
void SecondLevel(benchmark::State& state) {
    engine::SetConsoleLog(engine::ConsoleLog::Nothing);
    engine::RegisterEngineClasses();
    FullFight fight;
    fight.Begin();
    FrameTimes times;
    for (auto _ : state) {
        fight.Level().Relax_ReStart();
        do {
            times.Run();
        } while (!FullFight::IsReady());
    }
    state.counters["longest frame, ms"] = times.slowest * 1000;
}
BENCHMARK(SecondLevel)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK(SecondFight)->Iterations(120)->Unit(benchmark::kMicrosecond);

}
