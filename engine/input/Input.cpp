#include "engine/input/Input.hpp"
#include <algorithm>
#include <utility>

namespace engine {

Input& TheInput() {
    static Input input;
    return input;
}

void Input::SendTouch(int id, TouchPhase phase, Vec2 position, float pressure) {
    nextTouches_.push_back({id, phase, position, {}, pressure});
    nextPointer_ = position;
    hasMouse_ &= id == 0;
}

void Input::Cancel() {
    for (const Touch& touch : touches_) SendTouch(touch.id, TouchPhase::Cancelled, touch.position);
    for (Key key : heldKeys_) SendKey({key, false});
}

void Input::Catch(int touch) {
    auto end = touches_.end() - static_cast<std::ptrdiff_t>(caughtTouches_);
    auto found = std::find_if(touches_.begin(), end, [&](const Touch& each) { return each.id == touch; });
    if (found == end) return;
    std::rotate(found, found + 1, touches_.end());
    ++caughtTouches_;
}

// Each touch takes one step per frame; further ones wait for the next frame.
void Input::TakeTouches() {
    auto ended = [](const Touch& touch) { return touch.phase >= TouchPhase::Ended; };
    caughtTouches_ -= static_cast<std::size_t>(std::ranges::count_if(CaughtTouches(), ended));
    std::erase_if(touches_, ended);
    for (Touch& touch : touches_) {
        touch.phase = TouchPhase::Stationary;
        touch.movement = {};
    }
    std::vector<Touch> waiting;
    for (const Touch& event : std::exchange(nextTouches_, {})) {
        auto same = [&](const Touch& touch) { return touch.id == event.id; };
        auto touch = std::find_if(touches_.begin(), touches_.end(), same);
        if (std::any_of(waiting.begin(), waiting.end(), same)) {
            waiting.push_back(event);
        } else if (touch == touches_.end()) {
            if (event.phase == TouchPhase::Began && (multiTouch || touches_.empty()))
                touches_.insert(touches_.end() - static_cast<std::ptrdiff_t>(caughtTouches_), event);
        } else if (touch->phase == TouchPhase::Stationary || touch->phase == TouchPhase::Moved) {
            touch->movement += event.position - touch->position;
            touch->position = event.position;
            touch->pressure = event.pressure;
            touch->phase = event.phase;
            if (event.phase == TouchPhase::Moved && touch->movement == Vec2()) touch->phase = TouchPhase::Stationary;
        } else {
            waiting.push_back(event);
        }
    }
    nextTouches_ = std::move(waiting);
}

void Input::Advance() {
    TakeTouches();
    caught_ = {};
    pointer_ = touches_.empty() ? nextPointer_ : touches_.front().position;
    scroll_ = std::exchange(nextScroll_, {});
    typed_ = std::exchange(nextTyped_, {});
    keyEvents_ = std::exchange(nextKeys_, {});
    for (KeyEvent& event : keyEvents_) {
        auto held = std::find(heldKeys_.begin(), heldKeys_.end(), event.key);
        event.repeat = event.down && held != heldKeys_.end();
        if (event.down && !event.repeat) heldKeys_.push_back(event.key);
        if (!event.down && held != heldKeys_.end()) heldKeys_.erase(held);
    }
}

bool Input::KeyDown(Key key) const {
    return std::any_of(keyEvents_.begin(), keyEvents_.end(),
                       [&](const KeyEvent& event) { return event.key == key && event.down && !event.repeat; });
}

bool Input::KeyHeld(Key key) const { return std::find(heldKeys_.begin(), heldKeys_.end(), key) != heldKeys_.end(); }

}
