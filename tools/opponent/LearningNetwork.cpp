#include "tools/opponent/LearningNetwork.hpp"
#include "engine/base/Random.hpp"
#include <cmath>

using Eigen::MatrixXf, Eigen::RowVectorXf, Eigen::VectorXf;

namespace {

constexpr float Leak = 0.01f; // as in ActionNetwork

// Mostly between -1 and 1.
float Bell() {
    float sum = -6;
    for (int i = 0; i < 12; ++i) sum += engine::TheRandom().Range(0.f, 1.f);
    return sum;
}

}

LearningNetwork::LearningNetwork(int inputs, int hidden)
    : numbers((inputs + 2) * hidden + 1), inputs_(inputs), hidden_(hidden), gradients_(VectorXf::Zero(numbers.size())),
      squares_(VectorXf::Zero(numbers.size())) {
    const int first = (inputs + 1) * hidden;
    for (int i = 0; i < numbers.size(); ++i)
        numbers[i] = Bell() * (i < first ? 3 / std::sqrt(static_cast<float>(inputs)) : 0.1f);
}

RowVectorXf LearningNetwork::Rate(const Inputs& inputs) {
    const Eigen::Map<const MatrixXf> weights(numbers.data(), hidden_, inputs_);
    units_.noalias() = weights * inputs;
    units_.colwise() += numbers.segment(inputs_ * hidden_, hidden_);
    units_ = units_.cwiseMax(Leak * units_);
    return (numbers.segment((inputs_ + 1) * hidden_, hidden_).transpose() * units_).array() +
           numbers[numbers.size() - 1];
}

void LearningNetwork::Learn(const Inputs& inputs, const RowVectorXf& slopes, float rate) {
    VectorXf gradient(numbers.size());
    auto outputs = [this](VectorXf& all) { return all.segment((inputs_ + 1) * hidden_, hidden_); };
    outputs(gradient) = units_ * slopes.transpose();
    gradient[gradient.size() - 1] = slopes.sum();
    const MatrixXf back = outputs(numbers) * slopes;
    units_ = (units_.array() > 0).select(back, Leak * back);
    gradient.segment(inputs_ * hidden_, hidden_) = units_.rowwise().sum();
    Eigen::Map<MatrixXf>(gradient.data(), hidden_, inputs_).noalias() = units_ * inputs.transpose();

    constexpr float KeptGradient = 0.9f, KeptSquare = 0.999f;
    gradients_ = KeptGradient * gradients_ + (1 - KeptGradient) * gradient;
    squares_ = KeptSquare * squares_ + (1 - KeptSquare) * gradient.cwiseAbs2();
    gradientRest_ *= KeptGradient;
    squareRest_ *= KeptSquare;
    numbers.array() -=
        rate / (1 - gradientRest_) * gradients_.array() / ((squares_.array() / (1 - squareRest_)).sqrt() + 1e-8f);
}
