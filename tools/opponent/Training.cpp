#include "tools/opponent/Training.hpp"
#include "engine/base/Random.hpp"
#include "tools/opponent/Learner.hpp"
#include "tools/opponent/Recorder.hpp"
#include <cstdio>

using namespace engine;
using namespace Proj_vekt;

namespace {

constexpr int BattlesInRound = 96, RoundsOfSelf = 10, RoundsOfReport = 20;

int Draw(int count) { return TheRandom().Range(0, count); }

// A battle in a copy of the game. The network learns from both sides when it plays against itself.
Numbers Train(const ActionNetwork& network, const std::vector<ActionNetwork>& earlier, const Map& map) {
    AgentSide opponent(2, network, TopGrade);
    Recorder recorder(*opponent.agent);
    std::unique_ptr<Side> rival;
    std::optional<Recorder> other;
    switch (Draw(6)) {
    case 0: rival = std::make_unique<PersonSide>(PlayerSkills[1 + Draw(2)], Draw(2) == 1); break;
    case 1: rival = std::make_unique<RuleSide>(StrongestRules - Draw(5)); break;
    case 2: rival = std::make_unique<AgentSide>(1, earlier[Draw(static_cast<int>(earlier.size()))], TopGrade); break;
    default: {
        auto self = std::make_unique<AgentSide>(1, network, TopGrade);
        other.emplace(*self->agent);
        rival = std::move(self);
    }
    }
    const Outcome outcome = PlayDuel(map, *rival, opponent);
    Numbers experience = recorder.End(outcome);
    if (!other) return experience;
    const Numbers more = other->End(outcome);
    experience.insert(experience.end(), more.begin(), more.end());
    return experience;
}

}

std::string TrainOpponent(const std::string& network, int battles) {
    Learner learner(network);
    const std::vector<Map> maps = TrainingMaps();
    std::vector<ActionNetwork> earlier;
    const int rounds = std::max(battles / BattlesInRound, 1);
    for (int round = 0; round < rounds; ++round) {
        const ActionNetwork now = *ActionNetwork::Parse(learner.Text());
        if (round % RoundsOfSelf == 0) earlier.push_back(now);
        learner.Learn(DoInCopies(BattlesInRound,
                                 [&](int battle) {
                                     FixSeeds(static_cast<std::uint32_t>(round * BattlesInRound + battle));
                                     return Train(now, earlier,
                                                  Draw(2) ? RandomMap() : maps[Draw(static_cast<int>(maps.size()))]);
                                 }),
                      static_cast<float>(round) / static_cast<float>(rounds));
        if ((round + 1) % RoundsOfReport == 0 || round + 1 == rounds) {
            std::printf("%d of %d battles\n", (round + 1) * BattlesInRound, rounds * BattlesInRound);
            std::fflush(stdout);
        }
    }
    return learner.Text();
}
