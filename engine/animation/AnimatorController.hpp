#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include <optional>

namespace engine {

// The states of a figure and the ways from one to another, written as text:
//
//     # state: clip
//     idle: idle
//     run: run
//     jump: jump, then idle
//     any to run when Role = 0
//     any to idle when Role = 1
//     idle to jump when Trigger
//
// The figure starts in the first state. Clips are those of the Animator or of the model's mesh. A condition tests the
// value of a number, or a trigger, which it uses up. The ways from "any" state are checked only when a value is set, so
// they don't cut short a clip like the jump above.
struct AnimatorData {
    struct State {
        std::string name, clip;
        int then = -1; // the state after the clip's end
    };
    struct Way {
        int from = -1, to = 0; // -1: any
        int parameter = 0;
        std::optional<int> value; // none: a trigger
    };
    std::vector<State> states;
    std::vector<std::string> parameters;
    std::vector<Way> ways;

    // -1 if there is none.
    int FindState(std::string_view name) const;
    int FindParameter(std::string_view name) const;
    // Throws LineError for a line that it doesn't understand.
    static AnimatorData Parse(std::string_view text);
};

class AnimatorController : public Asset {
public:
    AnimatorController(std::string name, AnimatorData data) : Asset(std::move(name)), data_(std::move(data)) {}
    const AnimatorData& Data() const { return data_; }

private:
    AnimatorData data_;
};

// An asset of the kind "animator" is the text itself.
MakeAsset ReadAnimator(const std::string& name, AssetReader& data);

}
