#pragma once
#include "engine/animation/Animated.hpp"
#include "engine/animation/AnimatorController.hpp"
#include "engine/animation/ClipRun.hpp"
#include "engine/render/ModelRenderer.hpp"

namespace engine {

// Animates a figure: code sets numbers and triggers, and the controller chooses the clip.
//
//     soldier->Get<Animator>()->SetInteger("Role", 1);
//
// The clip is taken from the animator's own list, or else from the mesh of the model at or below the node. Each time
// the animator is enabled, it starts with the first state.
class Animator : public Animated {
public:
    std::vector<Ref<AnimationClip>> clips;

    // Starts with the first state of the new controller; numbers and triggers are forgotten.
    void SetController(Ref<AnimatorController> controller);

    // The names of all numbers and triggers.
    std::vector<std::string> Parameters() const { return controller_ ? controller_->Data().parameters : Names(); }
    // Ignored if the controller has no such parameter.
    void SetInteger(std::string_view parameter, int value);
    void SetTrigger(std::string_view parameter) { SetInteger(parameter, 1); }

    // Switches to the beginning of a state at once; an unknown one is ignored.
    void Play(std::string_view state);
    std::string State() const;

    void OnEnabled() override;

private:
    using Names = std::vector<std::string>;
    void Step(float seconds) override;
    void Enter(int state);
    void FollowWays();
    bool ClipEnded() const;

    Ref<AnimatorController> controller_;
    std::vector<int> values_; // of the parameters
    // Since FollowWays was last called.
    bool valuesChanged_ = false, stateChanged_ = false;
    int state_ = -1;
    ClipRun run_;
    Ref<ModelRenderer> model_;
    float modelSpeed_ = 1;

    BOOST_DESCRIBE_CLASS(Animator, (Animated), (clips), (), (controller_))
};

}
