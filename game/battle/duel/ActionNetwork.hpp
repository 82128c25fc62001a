#pragma once
#include "game/base/Proj_vekt.hpp"
#include <array>
#include <optional>
#include <string_view>
#include <vector>

namespace Proj_vekt {

// A small trained network that rates one action by what concerns it: one hidden layer, one result.
class ActionNetwork {
public:
    static constexpr int InputCount = 40, HiddenCount = 32;
    static constexpr int Fresh = 37; // the input that tells how lately the line was changed
    using Inputs = std::array<float, InputCount>;

    // The numbers one a line: for each input its weights to the hidden units, their biases, their weights to the result, its
    // bias. None when the text doesn't hold them.
    static std::optional<ActionNetwork> Parse(std::string_view text);
    float Rate(const Inputs& inputs) const;

private:
    std::vector<float> numbers_;
};

}
