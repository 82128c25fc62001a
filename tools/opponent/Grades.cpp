#include "tools/opponent/Grades.hpp"
#include "engine/base/Random.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "tools/opponent/Copies.hpp"
#include "tools/opponent/Duel.hpp"
#include <cstdio>

using namespace engine;
using namespace Proj_vekt;

namespace {

// The percentage of battles for which `wins` returns true, each in a copy of the game. `isOther` is true every other
// time that a map comes up.
int Percent(int battles, const std::function<bool(const Map& map, bool isOther)>& wins) {
    const std::vector<Map> maps = TestMaps();
    int won = 0;
    for (const Numbers& result : DoInCopies(battles, [&](int battle) {
             FixSeeds(static_cast<std::uint32_t>(battle));
             const std::size_t round = static_cast<std::size_t>(battle) / maps.size();
             const Map& map = maps[static_cast<std::size_t>(battle) % maps.size()];
             return Numbers{wins(map, round % 2 == 1) ? 1.f : 0.f};
         }))
        won += result.front() > 0;
    return won * 100 / battles;
}

int PercentAgainst(const PlayerSkill& skill, const ActionNetwork& network, int grade, int battles) {
    return Percent(battles, [&](const Map& map, bool usesSkills) {
        PersonSide person(skill, usesSkills);
        AgentSide opponent(2, network, grade);
        return PlayDuel(map, person, opponent) == Outcome::SecondWins;
    });
}

int PercentAgainstRules(const ActionNetwork& network, int grade, int battles) {
    return Percent(battles, [&](const Map& map, bool) {
        RuleSide rival(StrongestRules);
        AgentSide opponent(2, network, grade);
        return PlayDuel(map, rival, opponent) == Outcome::SecondWins;
    });
}

// The two change sides, since the player's is a little stronger.
int PercentAgainstBelow(const ActionNetwork& network, int grade, int battles) {
    return Percent(battles, [&](const Map& map, bool changeSides) {
        AgentSide first(1, network, changeSides ? grade : grade + 1),
            second(2, network, changeSides ? grade + 1 : grade);
        return PlayDuel(map, first, second) == (changeSides ? Outcome::FirstWins : Outcome::SecondWins);
    });
}

}

void PrintGrades(const ActionNetwork& network) {
    constexpr int Battles = 200;
    std::puts("grade  beginner   decent     good    rules    below");
    const auto& grades = GameModule::Config().dicAgentGrade;
    for (const int grade : grades.Keys()) {
        std::printf("%5d ", grade);
        for (const PlayerSkill& player : PlayerSkills)
            std::printf("%7d %%", PercentAgainst(player, network, grade, Battles));
        std::printf("%7d %%", PercentAgainstRules(network, grade, Battles));
        if (grades.Has(grade + 1)) std::printf("%7d %%", PercentAgainstBelow(network, grade, Battles));
        std::puts("");
        std::fflush(stdout);
    }
}

int TryOpponent(const ActionNetwork& network) { return PercentAgainstRules(network, TopGrade, 40); }
