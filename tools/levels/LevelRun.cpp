#include "tools/levels/LevelRun.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/save/LocalDataManager.hpp"
#include <algorithm>
#include <cstdio>

using namespace engine;
using namespace Proj_vekt;
using State = Constant::PlayStateEnum;

namespace {

constexpr int FarLevel = 10000; // so every level is one that the player has won before
constexpr float LongestBattle = 300;

State CurrentState() { return LevelControl::I().CurPlayState; }

}

Routine LevelRun::PlayAll() {
    co_await Until([] { return CurrentState() == State::StartUI; });
    co_await Seconds(1); // until the home screen has taken the place of the loading one
    if (battles_ == 0) co_await Enter(first_);
    if (battles_ == 0) co_return;
    for (int level = first_; level <= last_; ++level) {
        std::string line = Format("level {0:D2}", level);
        float seconds = 0;
        for (const PlayerSkill& skill : PlayerSkills) {
            int won = 0;
            std::vector<float> times;
            for (int battle = 0; battle < battles_; ++battle) {
                co_await Play(level, skill);
                won += outcome_.won;
                times.push_back(outcome_.seconds);
            }
            std::ranges::sort(times);
            if (&skill == &PlayerSkills[1]) seconds = times[times.size() / 2];
            line += Format("  {0} {1:D2} %", skill.name, won * 100 / battles_);
        }
        std::printf("%s  %.0f s\n", line.c_str(), seconds);
        std::fflush(stdout);
    }
    TheApplication().Quit();
}

Routine LevelRun::Enter(int level) {
    LevelControl& game = LevelControl::I();
    Ref<LocalDataManager> save = GameModule::LocalData();
    save->LevelID() = FarLevel;
    save->DefeatState() = 2;
    save->ReplayNum() = 0;
    game.isStageSelect = true;
    game.SelectLevel = level;
    game.SetPlaySate(State::Enter, false);
    co_await Until([] { return CurrentState() == State::Running; });
}

Routine LevelRun::Play(int level, PlayerSkill skill) {
    co_await Enter(level);
    double start = Time().Time();
    Player player(skill);
    while (CurrentState() == State::Running && Time().Time() - start < LongestBattle) {
        player.Update(Time().DeltaTime());
        co_await NextFrame();
    }
    outcome_ = {.won = CurrentState() == State::Victory, .seconds = static_cast<float>(Time().Time() - start)};
    LevelControl::I().SetPlaySate(State::Exit, false);
    co_await Until([] { return CurrentState() == State::StartUI; });
}
