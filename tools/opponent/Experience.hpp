#pragma once
#include "game/battle/duel/ActionNetwork.hpp"
#include "tools/opponent/Copies.hpp"
#include <Eigen/Core>

// What one camp has experienced in a battle, as a row of numbers that can be sent between processes.
class Experience {
public:
    // The state of a battle, from which its end is predicted.
    static constexpr int StandingCount = 12;
    using Standing = std::array<float, StandingCount>;
    using Choices = std::vector<Proj_vekt::ActionNetwork::Inputs>;

    // Adds a decision: which of the choices was taken, and how likely that was. The reward is for what has happened
    // since the last decision. So the end of a battle, which rewards the last one, is added without choices.
    void Add(const Standing& standing, const Choices& choices, std::size_t taken, float chance, float reward);
    Numbers numbers;
};

// The experience of many battles.
struct Decisions {
    explicit Decisions(const std::vector<Numbers>& battles);

    struct Decision {
        int first, count, taken; // of its choices
        float chance, reward;
        float gain = 0; // how much better than expected things went afterwards
        bool IsEnd() const { return count == 0; }
    };
    std::vector<Decision> list;
    Eigen::MatrixXf standings, choices; // a column each
};
