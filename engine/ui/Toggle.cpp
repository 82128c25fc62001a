#include "engine/ui/Toggle.hpp"

namespace engine {

void Toggle::OnEnabled() {
    Selectable::OnEnabled();
    SetGroup(group_);
    ShowValue();
}

void Toggle::SetGroup(Ref<ToggleGroup> group) {
    if (group_) std::erase(group_->toggles_, Ref<Toggle>(this));
    group_ = group;
    if (!group) return;
    std::erase_if(group->toggles_, [](const Ref<Toggle>& toggle) { return !toggle; });
    if (isOn_ && group->On()) isOn_ = false;
    group->toggles_.push_back(this);
    ShowValue();
}

Ref<Toggle> ToggleGroup::On() const {
    for (const Ref<Toggle>& toggle : toggles_)
        if (toggle && toggle->IsOn()) return toggle;
    return nullptr;
}

void Toggle::SetIsOn(bool on) {
    if (isOn_ == on) return;
    Ref<Toggle> self = this, before = on && group_ ? group_->On() : nullptr;
    isOn_ = on;
    ShowValue();
    // The toggle that turns off reports first.
    if (before) before->SetIsOn(false);
    if (self) RunCalls(onChange_, *this);
    if (self) changed(isOn_);
}

void Toggle::Flip() {
    if (!Active() || !Interactable()) return;
    if (isOn_ && group_) return;
    SetIsOn(!isOn_);
}
void Toggle::OnPointerClick(PointerEvent&) { Flip(); }
void Toggle::OnSubmit(UIEvent&) { Flip(); }

void Toggle::ShowValue() {
    if (shownWhenOn_) shownWhenOn_->SetActive(isOn_);
    if (shownWhenOff_) shownWhenOff_->SetActive(!isOn_);
}

}
