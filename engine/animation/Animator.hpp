#pragma once
#include "engine/animation/Animated.hpp"
#include "engine/animation/AnimatorController.hpp"
#include "engine/animation/ClipRun.hpp"
#include "engine/render/ModelRenderer.hpp"

namespace engine {

// Moves a figure as its controller says: code sets numbers and triggers, the controller chooses the clip.
//
//     soldier->Get<Animator>()->SetInteger("Role", 1);
//
// A clip of the animator's own list goes first; else the model at or below the node plays the clip of its mesh. Each time
// it is switched on it begins with the first state.
class Animator : public Animated {
public:
    std::vector<Ref<AnimationClip>> clips;

    Ref<AnimatorController> Controller() const { return controller_; }
    // Begins with the first state of the new one; numbers and triggers are forgotten.
    void SetController(Ref<AnimatorController> controller);

    // The names of all numbers and triggers.
    std::vector<std::string> Parameters() const { return controller_ ? controller_->Data().parameters : Names(); }
    // One that the controller does not have is ignored.
    void SetInteger(std::string_view parameter, int value);
    void SetTrigger(std::string_view parameter) { SetInteger(parameter, 1); }

    // Goes to a state at once and from its beginning; an unknown one is ignored.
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
    // Since the ways were looked at.
    bool valuesChanged_ = false, stateChanged_ = false;
    int state_ = -1;
    ClipRun run_;
    Ref<ModelRenderer> model_;
    float modelSpeed_ = 1;

    BOOST_DESCRIBE_CLASS(Animator, (Animated), (clips), (), (controller_))
};

}
