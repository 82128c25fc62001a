#include "framework/core/InputManager.hpp"
#include "engine/app/Application.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/KeptComponent.hpp"
#include <algorithm>

namespace GameFramework {

Ref<InputManager> InputManager::Instance() { return KeptComponent<InputManager>("InputManager"); }

void InputManager::OnUpdate() {
    Platform platform = TheApplication().RunningPlatform();
    if (platform == Platform::Android || platform == Platform::IPhone)
        GetTouchInput();
    else
        GetMouseInput();
    TellTouches();
    for (const KeyEvent& event : TheInput().KeyEvents()) TakeKey(event);
}

void InputManager::GetTouchInput() {
    auto touches = TheInput().Touches();
    if (touches.size() > 1) {
        isTouched_ = true;
        TakeTouches(touches);
        return;
    }
    points_.clear();
    if (touches.size() == 1) {
        mulTouchLen_ = 1;
        TakeOneTouch(touches.front());
        return;
    }
    const bool wasTouched = std::exchange(mulTouchLen_, 0) > 0 || isTouched_;
    CancelTouch(); // all fingers have left at once
    if (wasTouched) mulTouchEnd_();
}

void InputManager::TakeOneTouch(const Touch& touch) {
    point_ = touch.position;
    if (touch.phase == TouchPhase::Began) CancelTouch();
    isTouched_ = touch.phase != TouchPhase::Ended;
    switch (touch.phase) {
    case TouchPhase::Began:
        pressed_ = point_;
        touchBegin_(point_.x, point_.y);
        break;
    case TouchPhase::Moved: touchMove_(point_.x, point_.y); break;
    case TouchPhase::Stationary: touchHold_(point_.x, point_.y); break;
    case TouchPhase::Ended:
        touchEnd_(point_.x, point_.y);
        if (IsClick()) click_(point_.x, point_.y);
        break;
    case TouchPhase::Cancelled: CancelTouch(); break;
    }
}

void InputManager::CancelTouch() {
    if (std::exchange(isTouched_, false)) touchCancel_();
}

void InputManager::TakeTouches(std::span<const Touch> touches) {
    auto before = std::exchange(points_, {});
    bool moved = false;
    for (std::size_t i = 0; i < touches.size(); ++i) {
        const Touch& touch = touches[i];
        if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled) continue;
        points_.push_back({static_cast<int>(i), touch.position.x, touch.position.y});
        moved |= touch.phase == TouchPhase::Moved;
    }
    mulTouchLen_ = static_cast<int>(points_.size());
    if (mulTouchLen_ < 2) return;

    const auto points = points_;
    if (before.size() < 2) mulTouchBegin_(mulTouchLen_, points);
    if (!moved) {
        mulTouchHold_(mulTouchLen_, points);
        return;
    }
    mulTouchMove_(mulTouchLen_, points);
    if (before.size() < 2) return;
    auto distance = [](const auto& of) { return Vec2(of[0].x - of[1].x, of[0].y - of[1].y).Length(); };
    if (float scale = (distance(points) - distance(before)) / 50; scale != 0) scale_(scale);
}

void InputManager::GetMouseInput() {
    const Input& input = TheInput();
    Vec2 before = point_;
    if (input.PointerDown()) {
        CancelTouch();
        isTouched_ = true;
        pressed_ = point_ = input.PointerPosition();
        touchBegin_(point_.x, point_.y);
    } else if (input.PointerUp()) {
        point_ = input.PointerPosition();
        if (input.Touches().front().phase == TouchPhase::Cancelled) {
            CancelTouch();
        } else {
            isTouched_ = false;
            if (IsClick()) click_(point_.x, point_.y);
            touchEnd_(point_.x, point_.y);
        }
    } else if (input.PointerHeld()) {
        point_ = input.PointerPosition();
        (point_ == before ? touchHold_ : touchMove_)(point_.x, point_.y);
    }
    if (float steps = input.Scroll().y; steps != 0) scale_(steps);
}

void InputManager::TellTouches() const {
    if (touchDebug_.Empty()) return;
    for (const Touch& touch : TheInput().Touches())
        if (touch.phase == TouchPhase::Began || touch.phase >= TouchPhase::Ended)
            touchDebug_(Format("{0} {1} {2}, {3}", touch.id, touch.phase, touch.position.x, touch.position.y));
}

void InputManager::TakeKey(const KeyEvent& event) {
    if (event.key != Key::None) {
        auto held = std::ranges::find(heldKeys_, event.key);
        if (!event.down) {
            if (held != heldKeys_.end()) heldKeys_.erase(held);
            keyUp_(event.key);
        } else if (held == heldKeys_.end()) {
            heldKeys_.push_back(event.key);
            keyDown_(event.key);
        }
    }
    if (!heldKeys_.empty()) keyHold_(std::vector(heldKeys_));
}

void InputManager::Shutdown() {
    for (auto* each : {&touchBegin_, &touchMove_, &touchHold_, &touchEnd_, &click_}) each->Clear();
    for (auto* each : {&mulTouchBegin_, &mulTouchMove_, &mulTouchHold_}) each->Clear();
    for (auto* each : {&touchCancel_, &mulTouchEnd_}) each->Clear();
    touchDebug_.Clear();
    scale_.Clear();
    for (auto* each : {&keyDown_, &keyUp_}) each->Clear();
    keyHold_.Clear();
}

}
