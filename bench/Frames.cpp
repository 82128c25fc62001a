// Frames of the main game where players spend their time: on the home screen's pages, late in levels and in a duel.
#include "bench/CountedFrame.hpp"
#include "bench/RunningHome.hpp"
#include "game/home/HomeTest.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "tools/levels/Player.hpp"

namespace {

using namespace Proj_vekt;

constexpr int Counted = 300;

// Each run is the same.
struct Phone : RunningHome {
    Phone() {
        engine::FixSeeds(1);
        engine::SetBackgroundThreads(false);
        OpenPhoneScreen();
    }
};

void Page(benchmark::State& state, MenuItemType page) {
    Phone phone;
    Phone::Run(3);
    HomeTest::ClosePopups();
    UIControl::I().MenuTabUI()->CheckUI(page);
    Phone::Run(3);
    for (auto _ : state) CountedFrame();
    Tell(state);
}
BENCHMARK_CAPTURE(Page, Home, MenuItemType::StartUI)->Iterations(Counted);
BENCHMARK_CAPTURE(Page, Shop, MenuItemType::PruchaseUI)->Iterations(Counted);
BENCHMARK_CAPTURE(Page, Heroes, MenuItemType::CommanderUI)->Iterations(Counted);

void PlayOn(benchmark::State& state, float seconds) {
    FingerPlayer player(PlayerSkills[0]);
    auto running = [] { return Phone::Level().CurPlayState == Phone::State::Running; };
    for (float time = 0; time < seconds && running(); time += 0.02f) {
        player.Update(0.02f);
        engine::RunFrame(0.02);
    }
    for (auto _ : state) CountedFrame();
    if (!running()) state.SkipWithError("The battle has ended");
    Tell(state);
}

void LateInLevel(benchmark::State& state) {
    Phone phone;
    phone.Enter(static_cast<int>(state.range(0)));
    PlayOn(state, static_cast<float>(state.range(1)));
}
BENCHMARK(LateInLevel)->Args({1, 15})->Args({30, 40})->Args({60, 40})->Iterations(Counted);

void Duel(benchmark::State& state) {
    Phone phone;
    Phone::Level().SetCurLevel(40);
    ArenaControl::I().LateInit();
    Phone::RunUntil([] { return ArenaControl::I().PlayerData()->rank > 0; });
    ArenaControl::I().StartDuel();
    Phone::RunUntil([] { return Phone::Level().CurPlayState == Phone::State::Running; });
    PlayOn(state, 20);
}
BENCHMARK(Duel)->Iterations(Counted);

}
