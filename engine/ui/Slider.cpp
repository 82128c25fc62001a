#include "engine/ui/Slider.hpp"
#include "engine/ui/RectQueries.hpp"

namespace engine {

void Slider::OnEnabled() {
    Selectable::OnEnabled();
    ShowValue();
}

void Slider::SetLimits(float min, float max) {
    min_ = min;
    max_ = max;
    SetValue(value_);
    ShowValue();
}

void Slider::SetValue(float value) {
    if (wholeNumbers_) value = std::round(value);
    // Comparisons with NaN are false.
    value = value > min_ ? std::min(value, std::max(min_, max_)) : min_;
    if (value == value_) return;
    value_ = value;
    ShowValue();
    Ref<Slider> self = this;
    RunCalls(onChange_, *this);
    if (self) changed(value_);
}

float Slider::Share() const { return max_ > min_ ? Clamp01((value_ - min_) / (max_ - min_)) : 0; }

void Slider::ShowValue() {
    float share = Share();
    if (fill_) {
        RectTransform& rect = fill_->transform.MakeRect();
        Vec2 room = fill_->Parent()->transform.MakeRect().Size();
        rect.SetAnchors({0, 0}, {0, 1});
        rect.SetPivot({0, 0.5f});
        rect.SetAnchoredPosition({0, 0});
        rect.SetSizeDelta({std::max(room.x * share, std::min(room.x, room.y)), 0});
        fill_->SetActive(share > 0);
    }
    if (knob_) {
        RectTransform& rect = knob_->transform.MakeRect();
        rect.SetAnchors({share, 0.5f}, {share, 0.5f});
        rect.SetAnchoredPosition({0, rect.AnchoredPosition().y});
    }
}

void Slider::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}
void Slider::OnDrag(PointerEvent& event) { Follow(event); }

void Slider::Follow(const PointerEvent& event) {
    Ref<SceneObject> groove = knob_ ? knob_->Parent() : fill_ ? fill_->Parent() : &Node();
    if (!Interactable() || !groove) return;
    std::optional<Vec2> at = ScreenToLocal(*groove, event.position, event.pressCamera);
    Rect area = groove->transform.Rect().Rectangle();
    if (at && area.width > 0) SetShare(Clamp01((at->x - area.x) / area.width));
}

}
