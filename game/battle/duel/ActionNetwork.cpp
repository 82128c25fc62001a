#include "game/battle/duel/ActionNetwork.hpp"
#include "engine/base/Text.hpp"
#include <cmath>

namespace Proj_vekt {

std::optional<ActionNetwork> ActionNetwork::Parse(std::string_view text) {
    ActionNetwork network;
    for (const std::string& line : engine::Split(text, "\n")) {
        if (line.empty()) continue;
        std::optional<float> number = engine::ParseFloat(line);
        if (!number || !std::isfinite(*number)) return {};
        network.numbers_.push_back(*number);
    }
    if (network.numbers_.size() != (InputCount + 2) * HiddenCount + 1) return {};
    return network;
}

float ActionNetwork::Rate(const Inputs& inputs) const {
    const float* weights = numbers_.data();
    const float* biases = weights + InputCount * HiddenCount;
    const float* outputs = biases + HiddenCount;
    std::array<float, HiddenCount> hidden;
    std::copy_n(biases, HiddenCount, hidden.begin());
    for (float input : inputs) {
        for (int unit = 0; unit < HiddenCount; ++unit) hidden[unit] += input * weights[unit];
        weights += HiddenCount;
    }
    float result = outputs[HiddenCount];
    for (int unit = 0; unit < HiddenCount; ++unit)
        result += outputs[unit] * (hidden[unit] > 0 ? hidden[unit] : 0.01f * hidden[unit]);
    return result;
}

}
