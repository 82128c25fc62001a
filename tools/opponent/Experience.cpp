#include "tools/opponent/Experience.hpp"

using Proj_vekt::ActionNetwork;

namespace {

constexpr int Head = 4, Inputs = ActionNetwork::InputCount;

// How many numbers a decision takes.
std::size_t SizeOf(int choices) {
    return static_cast<std::size_t>(Head + Experience::StandingCount + choices * Inputs);
}

}

void Experience::Add(const Standing& standing, const Choices& choices, std::size_t taken, float chance, float reward) {
    numbers.insert(numbers.end(), {static_cast<float>(choices.size()), static_cast<float>(taken), chance, reward});
    numbers.insert(numbers.end(), standing.begin(), standing.end());
    for (const ActionNetwork::Inputs& inputs : choices) numbers.insert(numbers.end(), inputs.begin(), inputs.end());
}

Decisions::Decisions(const std::vector<Numbers>& battles) {
    std::vector<const float*> places;
    int sum = 0;
    for (const Numbers& battle : battles)
        for (const float* at = battle.data(); at < battle.data() + battle.size(); at += SizeOf(list.back().count)) {
            places.push_back(at);
            list.push_back({sum, static_cast<int>(at[0]), static_cast<int>(at[1]), at[2], at[3]});
            sum += list.back().count;
        }
    standings.resize(Experience::StandingCount, static_cast<int>(list.size()));
    choices.resize(Inputs, sum);
    for (std::size_t i = 0; i < list.size(); ++i) {
        const float* standing = places[i] + Head;
        standings.col(static_cast<int>(i)) = Eigen::Map<const Eigen::VectorXf>(standing, Experience::StandingCount);
        choices.middleCols(list[i].first, list[i].count) =
            Eigen::Map<const Eigen::MatrixXf>(standing + Experience::StandingCount, Inputs, list[i].count);
    }
}
