#pragma once
#include <Eigen/Core>

// A network with one hidden layer and one output, which can learn. Its numbers are in the order of ActionNetwork.
class LearningNetwork {
public:
    LearningNetwork(int inputs, int hidden);

    using Inputs = Eigen::Ref<const Eigen::MatrixXf>; // one column each
    Eigen::RowVectorXf Rate(const Inputs& inputs);
    // Takes a step towards a smaller loss, by Adam. `slopes` tells how the loss grows with each result of the last
    // Rate.
    void Learn(const Inputs& inputs, const Eigen::RowVectorXf& slopes, float rate);

    Eigen::VectorXf numbers;

private:
    int inputs_, hidden_;
    Eigen::MatrixXf units_;                   // after the last Rate
    Eigen::VectorXf gradients_, squares_;     // moving averages
    float gradientRest_ = 1, squareRest_ = 1; // how much these still lack
};
