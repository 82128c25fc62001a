#pragma once
#include "tools/opponent/Copies.hpp"
#include "tools/opponent/Experience.hpp"
#include "tools/opponent/LearningNetwork.hpp"

// Makes good decisions more likely, by clipped policy gradients. A second network predicts how a battle will end, so
// that each decision is judged by what it has changed.
class Learner {
public:
    // Continues from these numbers, or starts from scratch without any.
    explicit Learner(const std::string& text);
    // `progress` goes from 0 to 1 during the training.
    void Learn(const std::vector<Numbers>& battles, float progress);
    // One number on each line, as ActionNetwork reads them.
    std::string Text() const;

private:
    void LearnValues(const Decisions& all, const Eigen::RowVectorXf& values, float rate);
    void LearnChoices(const Decisions& all, int first, int end, float rate, float curiosity);

    LearningNetwork choices_, values_;
    float rate_;
};
