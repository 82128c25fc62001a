#pragma once
#include "tools/opponent/Copies.hpp"
#include "tools/opponent/Experience.hpp"
#include "tools/opponent/LearningNetwork.hpp"

// Makes good decisions likelier, by clipped policy gradients. A second network guesses how a battle will end, so that a
// decision is judged by what it has changed.
class Learner {
public:
    // Goes on from these numbers; without any from nothing.
    explicit Learner(const std::string& text);
    // `progress` goes from 0 to 1 in the course of the training.
    void Learn(const std::vector<Numbers>& battles, float progress);
    // One number a line, as ActionNetwork reads them.
    std::string Text() const;

private:
    void LearnValues(const Decisions& all, const Eigen::RowVectorXf& values, float rate);
    void LearnChoices(const Decisions& all, int first, int end, float rate, float curiosity);

    LearningNetwork choices_, values_;
    float rate_;
};
