#include "framework/ui/touch/ButtonScale.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Selectable.hpp"
#include "framework/ui/ExtensionMethods.hpp"

namespace GameFramework {
namespace {

Vec3 Times(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }

Tween Scale(Ref<SceneObject> target, Vec3 scale, float seconds) {
    return ScaleTo(target, scale, seconds).SetEase(Ease::InOutQuad).SetId(ScaleTweenId);
}

}

// False while the target is hidden, because its size at rest is unknown then.
bool ButtonScale::Start() {
    if (!tweenTarget) tweenTarget = &Node();
    if (!IsVisible(tweenTarget)) return false;
    if (!started_) restScale_ = tweenTarget->transform.LocalScale();
    return started_ = true;
}

void ButtonScale::OnPointerDown(PointerEvent&) {
    if (Ref<Selectable> control = Get<Selectable>()) showPressed = control->Interactable();
    if (!IsRepeating) Press(true);
}

void ButtonScale::OnPointerUp(PointerEvent&) {
    if (!IsRepeating) Press(false);
}

void ButtonScale::Press(bool pressed) {
    isPressed_ = pressed;
    if (!Active() || !showPressed || !Start()) return;
    const bool selected = EventSystem::Current() && EventSystem::Current()->Selected() == &Node();
    const Vec3 factor = pressed ? pressedScale : selected ? hoverScale : Vec3(1);
    Scale(tweenTarget, Times(restScale_, factor), pressedDuration);
}

void ButtonScale::Hover(bool over) {
    if (!Active() || !showHover || isPressed_ || !Start()) return;
    Scale(tweenTarget, Times(restScale_, over ? hoverScale : Vec3(1)), hoverDuration);
}

void ButtonScale::OnHold() {
    if (!IsRepeating || !holdReady_ || !Start()) return;
    holdReady_ = false;
    Sequence beat;
    beat.Append(Scale(tweenTarget, pressedScale, 0.05f)).Append(Scale(tweenTarget, hoverScale, 0.05f));
    beat.SetId(ScaleTweenId);
    beat.OnEnded({this, [this] { holdReady_ = true; }});
}

}
