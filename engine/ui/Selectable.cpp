#include "engine/ui/Selectable.hpp"
#include "engine/ui/EventSystem.hpp"

namespace engine {

void Selectable::SetInteractable(bool interactable) {
    interactable_ = interactable;
    ShowState();
}

void Selectable::OnPointerDown(PointerEvent&) {
    if (!interactable_) return;
    if (Ref<EventSystem> events = EventSystem::Current()) events->Select(&Node());
    down_ = inside_ = true;
    ShowState();
}
void Selectable::OnPointerUp(PointerEvent&) {
    down_ = false;
    ShowState();
}
void Selectable::OnPointerEnter(PointerEvent&) {
    inside_ = true;
    ShowState();
}
void Selectable::OnPointerExit(PointerEvent&) {
    inside_ = false;
    ShowState();
}

void Selectable::OnEnabled() { ShowState(); }
void Selectable::OnDisabled() {
    down_ = inside_ = false;
    ShowState();
}

void Selectable::ShowState() {
    if (Ref<Image> image = image_ ? image_ : Get<Image>())
        image->SetStandIn(!interactable_ ? disabledSprite_ : Pressed() ? pressedSprite_ : nullptr);
    if (Pressed() == sunk_ || !label_) return;
    sunk_ = Pressed();
    RectTransform& rect = label_->transform.Rect();
    rect.SetAnchoredPosition(rect.AnchoredPosition() - Vec2(0, sunk_ ? sink_ : -sink_));
}

}
