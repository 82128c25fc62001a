#pragma once
#include "game/battle/duel/ActionNetwork.hpp"
#include "tools/opponent/Copies.hpp"
#include <Eigen/Core>

// What one camp has met in a battle, as a row of numbers that can travel between processes.
class Experience {
public:
    // How things stand, for the guess of how they will end.
    static constexpr int StandingCount = 12;
    using Standing = std::array<float, StandingCount>;
    using Choices = std::vector<Proj_vekt::ActionNetwork::Inputs>;

    // A decision for one of several choices, which was that likely. The reward is for what has happened since the last one;
    // so the end of a battle, which rewards the last decision, is one without a choice.
    void Add(const Standing& standing, const Choices& choices, std::size_t taken, float chance, float reward);
    Numbers numbers;
};

// The experience of many battles.
struct Decisions {
    explicit Decisions(const std::vector<Numbers>& battles);

    struct Decision {
        int first, count, taken; // of its choices
        float chance, reward;
        float gain = 0; // how much better than expected it went on
        bool IsEnd() const { return count == 0; }
    };
    std::vector<Decision> list;
    Eigen::MatrixXf standings, choices; // a column each
};
