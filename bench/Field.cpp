// A frame of the fullest battle in the real game, with its rules and screens: 40 towers, three computer camps and 2,000
// soldiers. Battle.cpp measures the same crowd without rules.
#include "bench/RunningHome.hpp"
#include "engine/render/Rendering.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleControl.hpp"
#include <benchmark/benchmark.h>

namespace {

using namespace Proj_vekt;

constexpr int Towers = 40;
constexpr std::size_t Soldiers = 2000;

struct Battle : RunningHome {
    Battle() { engine::SetBackgroundThreads(false); }

    // A level with three opponents, with more towers added between its own.
    void Fill() {
        LevelControl& field = LevelControl::I();
        field.SetCurLevel(58);
        field.SetPlaySate(State::Enter, false);
        RunUntil([&] { return !field.list_tower.empty() && field.list_tower.front()->IsActive(); });
        for (int i = field.TowerSum; i < Towers; ++i)
            field.GetEmptyTower().Init(++field.TowerSum, {.pos = {i % 8 * 30 - 105, 0, i / 8 * 80 + 40},
                                                          .CampID = i % 4 + 1,
                                                          .StartScore = 50,
                                                          .ShipID = i % 3 + 1});
        RunUntil([&] { return field.CurPlayState == State::Running; });
        ConfigMgr::shipTimeScale = 0.02f; // slow, so that many are on their way at once
        WayLineControl& lines = WayLineControl::I();
        for (int second = 0; second < 600 && lines.GetAllSoldiers_campid(-1).size() < Soldiers; ++second) {
            for (const Own<Tower>& from : field.list_tower)
                for (const Ref<WayLine>& line : lines.GetStarAllLine(from->IndexID()))
                    lines.AITryConnectLine(*from, *line->GetOtherTower(*from));
            BattleControl::I().Updata(1, 1);
        }
    }
};

void FieldFrame(benchmark::State& state) {
    Battle battle;
    battle.Fill();
    for (int frame = 0; frame < 300; ++frame) engine::RunFrame(1.0 / 60); // loads the sounds
    for (auto _ : state) engine::RunFrame(1.0 / 60);
    state.counters["soldiers"] = static_cast<double>(WayLineControl::I().GetAllSoldiers_campid(-1).size());
    state.counters["calls"] = static_cast<double>(engine::LastDrawStatistics().calls);
    state.counters["drawables"] = static_cast<double>(engine::LastDrawStatistics().drawables);
}
BENCHMARK(FieldFrame)->Unit(benchmark::kMillisecond)->Iterations(1000);

// The commanders of both sides use all their skills again and again.
void FieldSkills(benchmark::State& state) {
    Battle battle;
    const auto id = static_cast<int>(state.range(0));
    GameModule::LocalData()->SetUsedCommander(id);
    battle.Fill();
    SkillControl& skills = SkillControl::I();
    Own<CommanderBase> opponent = CommanderBase::Create(id);
    opponent->Init(id, 2);
    skills.opponent = opponent;
    const auto play = [&] {
        for (int position = 1; position <= 3; ++position) {
            const Ref<SkillBase> skill = skills.commanderSkill->GetSkill(position);
            if (!skill->inSkill)
                skills.TargetTower = LevelControl::I().GetCampAllTower(skill->targetType ? 2 : 1).at(0);
            skills.commanderSkill->Execute(position);
            opponent->Execute(position);
        }
        engine::RunFrame(1.0 / 60);
    };
    for (int frame = 0; frame < 300; ++frame) play();
    for (auto _ : state) play();
}
BENCHMARK(FieldSkills)->Unit(benchmark::kMillisecond)->DenseRange(1, 6)->Iterations(1000);

void FieldRules(benchmark::State& state) {
    Battle battle;
    battle.Fill();
    for (auto _ : state) BattleControl::I().Updata(1.0f / 60, 1.0f / 60);
}
BENCHMARK(FieldRules)->Unit(benchmark::kMillisecond)->Iterations(300);

}
