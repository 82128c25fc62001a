#include "engine/animation/Animator.hpp"

namespace engine {

void Animator::SetController(Ref<AnimatorController> controller) {
    controller_ = controller;
    values_.clear();
    Enter(controller_ ? 0 : -1);
}

void Animator::OnEnabled() {
    Animated::OnEnabled();
    Enter(controller_ ? 0 : -1);
}

void Animator::SetInteger(std::string_view parameter, int value) {
    const int found = controller_ ? controller_->Data().FindParameter(parameter) : -1;
    if (found < 0) return;
    values_.resize(controller_->Data().parameters.size());
    values_[std::size_t(found)] = value;
    valuesChanged_ = true;
}

void Animator::Play(std::string_view state) {
    const int found = controller_ ? controller_->Data().FindState(state) : -1;
    if (found >= 0) Enter(found);
}

std::string Animator::State() const {
    return !controller_ || state_ < 0 ? "" : controller_->Data().states[std::size_t(state_)].name;
}

void Animator::Enter(int state) {
    state_ = state;
    stateChanged_ = true;
    run_.Stop();
    model_ = nullptr;
    if (state < 0) return;
    const std::string& name = controller_->Data().states[std::size_t(state)].clip;
    for (const Ref<AnimationClip>& clip : clips)
        if (clip && clip->Name() == name) return run_.Start(clip, Node());
    model_ = Node().GetInTree<ModelRenderer>(Inactive::Include);
    if (!model_ || !model_->Play(name)) return void(model_ = nullptr);
    model_->SetUnscaled(unscaled);
    model_->SetSpeed(modelSpeed_ = speed);
}

void Animator::FollowWays() {
    const AnimatorData& data = controller_->Data();
    const bool anyCounts = std::exchange(valuesChanged_, false);
    stateChanged_ = false;
    values_.resize(data.parameters.size());
    for (const AnimatorData::Way& way : data.ways) {
        if (way.from == -1 ? !anyCounts || (way.to == state_ && way.value) : way.from != state_) continue;
        int& value = values_[std::size_t(way.parameter)];
        if (value != way.value.value_or(1)) continue;
        if (!way.value) value = 0;
        return Enter(way.to);
    }
}

bool Animator::ClipEnded() const { return !run_.Running() && (!model_ || model_->Finished()); }

void Animator::Step(float seconds) {
    if (!controller_ || state_ < 0) return;
    if (valuesChanged_ || stateChanged_) FollowWays();
    if (model_ && modelSpeed_ != speed) model_->SetSpeed(modelSpeed_ = speed);
    run_.Step(seconds);
    const int next = controller_->Data().states[std::size_t(state_)].then;
    if (next >= 0 && ClipEnded()) Enter(next);
}

}
