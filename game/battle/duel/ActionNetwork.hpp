#pragma once
#include "game/base/Proj_vekt.hpp"
#include <array>
#include <optional>
#include <string_view>
#include <vector>

namespace Proj_vekt {

// A small trained network with one hidden layer. It rates one action from the inputs that concern it.
class ActionNetwork {
public:
    static constexpr int InputCount = 40, HiddenCount = 32;
    static constexpr int Fresh = 37; // the input that tells how recently the line was changed
    using Inputs = std::array<float, InputCount>;

    // The text has one number per line: for each input its weights to the hidden units, then their biases, their
    // weights to the output, and its bias. Returns nullopt if the text has anything else.
    static std::optional<ActionNetwork> Parse(std::string_view text);
    float Rate(const Inputs& inputs) const;

private:
    std::vector<float> numbers_;
};

}
