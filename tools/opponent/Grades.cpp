#include "tools/opponent/Grades.hpp"
#include "engine/base/Random.hpp"
#include "game/shell/GameModule.hpp"
#include "game/shell/config/ConfigMgr.hpp"
#include "game/shell/config/rows/BattleRows.hpp"
#include "tools/opponent/Copies.hpp"
#include "tools/opponent/Duel.hpp"
#include <cstdio>

using namespace engine;
using namespace Proj_vekt;

namespace {

// In percent, the battles that `wins` answers true for.
int Percent(int battles, const std::function<bool(const Map& map, int battle)>& wins) {
    const std::vector<Map> maps = TestMaps();
    float won = 0;
    for (const Numbers& result : DoInCopies(battles, [&](int battle) {
             FixSeeds(static_cast<std::uint32_t>(battle));
             return Numbers{wins(maps[battle % maps.size()], battle) ? 1.f : 0.f};
         }))
        won += result.front();
    return static_cast<int>(won) * 100 / battles;
}

}

void PrintGrades(const ActionNetwork& network) {
    constexpr int Battles = 200;
    std::puts("grade  beginner  decent  good  strongest rules  grade below");
    const auto& grades = GameModule::Config().dicAgentGrade;
    for (const auto& [grade, row] : grades) {
        auto against = [&, grade = grade]<class Rival>(std::type_identity<Rival>, const auto& kind) {
            return Percent(Battles, [&](const Map& map, int) {
                Rival rival(kind);
                AgentSide opponent(2, network, grade);
                return PlayDuel(map, rival, opponent) == Outcome::SecondWins;
            });
        };
        std::printf("%5d", grade);
        for (const PlayerSkill& player : PlayerSkills)
            std::printf("  %5d %%", against(std::type_identity<PersonSide>(), player));
        std::printf("  %13d %%", against(std::type_identity<RuleSide>(), StrongestRules));
        // They change sides, since the player's is a little stronger.
        if (grades.Find(grade + 1))
            std::printf("  %9d %%", Percent(Battles, [&, grade = grade](const Map& map, int battle) {
                            const bool isFirst = battle / 8 % 2;
                            AgentSide first(1, network, isFirst ? grade : grade + 1),
                                second(2, network, isFirst ? grade + 1 : grade);
                            return PlayDuel(map, first, second) == (isFirst ? Outcome::FirstWins : Outcome::SecondWins);
                        }));
        std::puts("");
        std::fflush(stdout);
    }
}

int TryOpponent(const ActionNetwork& network) {
    return Percent(40, [&](const Map& map, int) {
        RuleSide rival(StrongestRules);
        AgentSide opponent(2, network, TopGrade);
        return PlayDuel(map, rival, opponent) == Outcome::SecondWins;
    });
}
