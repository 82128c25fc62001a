#pragma once
#include "engine/base/Fields.hpp"
#include <utility>

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };
BOOST_DESCRIBE_ENUM(TouchPhase, Began, Moved, Stationary, Ended, Cancelled)

// A finger on the screen, or the mouse while its left button is held. Positions are in pixels from the lower left
// corner.
struct Touch {
    int id = 0; // the same from Began to Ended; the mouse is 0
    TouchPhase phase = TouchPhase::Began;
    Vec2 position, movement; // movement: since the last frame
    float pressure = 1;
};

// Printable keys have the code of their character.
enum class Key : std::int32_t {
    None = 0,
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Escape = 27, // also the phone's back key
    Space = 32,
    // clang-format off
    A = 'a', B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    // clang-format on
    Delete = 127,
    Home = 0x4000'004A,
    End = 0x4000'004D,
    Right = 0x4000'004F,
    Left,
    Down,
    Up,
};
BOOST_DESCRIBE_ENUM(Key, None, Backspace, Tab, Return, Escape, Space, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q,
                    R, S, T, U, V, W, X, Y, Z, Delete, Home, End, Right, Left, Down, Up)

struct KeyEvent {
    Key key = Key::None;
    bool down = false, repeat = false; // a held key repeats its "down"
    std::size_t typedBefore = 0;       // how much of the frame's text was typed before, in bytes
};

// What the player does in this frame. Everybody may read it. The UI hides nothing from others; only the testers' GUI,
// which is above everything, keeps what is meant for it.
//
//     for (const Touch& touch : TheInput().Touches()) ...
//     if (TheInput().KeyDown(Key::Escape)) GoBack();
class Input {
public:
    std::span<const Touch> Touches() const { return std::span(touches_).first(touches_.size() - caughtTouches_); }
    // If false, additional fingers are ignored.
    bool multiTouch = true;

    // The mouse, or the first finger.
    Vec2 PointerPosition() const { return pointer_; }
    // A finger leaves the screen when it is lifted; a mouse stays where it is.
    bool HasMouse() const { return hasMouse_; }
    bool PointerHeld() const { return !Touches().empty() && !PointerUp(); }
    // Went down or up in this frame.
    bool PointerDown() const { return !Touches().empty() && touches_.front().phase == TouchPhase::Began; }
    bool PointerUp() const { return !Touches().empty() && touches_.front().phase >= TouchPhase::Ended; }
    // Steps of the wheel, up is positive.
    Vec2 Scroll() const { return scroll_; }

    // Went down in this frame.
    bool KeyDown(Key key) const;
    bool KeyHeld(Key key) const;
    // A key or a finger.
    bool AnyHeld() const { return !heldKeys_.empty() || !touches_.empty(); }
    // All of this frame's key events in order, including repeats.
    std::span<const KeyEvent> KeyEvents() const { return keyEvents_; }
    // The text typed in this frame, with the player's keyboard layout.
    const std::string& TypedText() const { return typed_; }
    // Text that the player is still composing with an input method.
    std::string composition;

    // For the GUI above everything. Hides this touch from everybody else until it has ended, or this frame's wheel or
    // keys.
    void Catch(int touch);
    void CatchScroll() { caught_.scroll = std::exchange(scroll_, {}); }
    void CatchKeys() {
        caught_.keys = std::exchange(keyEvents_, {});
        caught_.typed = std::exchange(typed_, {});
    }
    std::span<const Touch> CaughtTouches() const { return std::span(touches_).last(caughtTouches_); }
    struct OtherInput {
        Vec2 scroll;
        std::vector<KeyEvent> keys;
        std::string typed;
    };
    const OtherInput& Caught() const { return caught_; }

    // For devices and scripts: what is sent now is seen from the next frame on. A finger that goes down and up between
    // two frames is seen going down in one frame and up in the next.
    void SendTouch(int id, TouchPhase phase, Vec2 position, float pressure = 1);
    void SendMouse(Vec2 position) {
        nextPointer_ = position;
        hasMouse_ = true;
    }
    void SendScroll(Vec2 steps) { nextScroll_ = nextScroll_ + steps; }
    void SendKey(KeyEvent event) {
        event.typedBefore = nextTyped_.size();
        nextKeys_.push_back(event);
    }
    void SendText(std::string_view text) { nextTyped_ += text; }
    // Ends all touches and releases all keys, as when another application comes to the front.
    void Cancel();

    // The frame's step.
    void Advance();
    void Reset() { *this = {}; }

private:
    void TakeTouches();

    std::vector<Touch> touches_, nextTouches_;
    std::size_t caughtTouches_ = 0; // at the end of touches_
    OtherInput caught_;
    Vec2 pointer_, nextPointer_, scroll_, nextScroll_;
    bool hasMouse_ = false;
    std::vector<KeyEvent> keyEvents_, nextKeys_;
    std::vector<Key> heldKeys_;
    std::string typed_, nextTyped_;
};

Input& TheInput();

}
