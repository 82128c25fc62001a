#pragma once
#include "engine/input/Input.hpp"
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// One of several fingers; the id is its index in this frame's list of touches.
struct MulTouchData {
    int id = 0;
    float x = 0, y = 0;
};

// Turns touches, mouse and keys into the few events that games need. Points are in pixels from the lower left.
//
//     InputManager::AddClickListener({this, &Field::OnClick});          // void OnClick(float x, float y)
//
// Listeners stay registered until they are removed or the framework ends all modules.
class InputManager : public Component {
public:
    using OnTouchHandle = Callback<void(float x, float y)>;
    using OnTouchDebugHandle = Callback<void(const std::string& text)>;
    using OnMulTouchHandle = Callback<void(int count, const std::vector<MulTouchData>& points)>;
    using OnMulTouchEndHandle = Action;
    using OnScaleHandle = Callback<void(float scale)>;
    using OnKeyHandle = Callback<void(Key key)>;
    using OnKeyHoldHandle = Callback<void(const std::vector<Key>& keys)>;

    // A touch that ends at least this many pixels from its start isn't a click. Buttons have
    // EventSystem::dragThreshold instead.
    static inline int MoveStep = 50;

    static Ref<InputManager> Instance();

    // One finger, or the left mouse button. Hold: down, but not moved since the last frame.
    static void AddTouchBeginListener(OnTouchHandle handler) { Instance()->touchBegin_.Add(handler); }
    static void RemoveTouchBeginListener(OnTouchHandle handler) { Instance()->touchBegin_.Remove(handler); }
    static void AddTouchMoveListener(OnTouchHandle handler) { Instance()->touchMove_.Add(handler); }
    static void RemoveTouchMoveListener(OnTouchHandle handler) { Instance()->touchMove_.Remove(handler); }
    static void AddTouchHoldListener(OnTouchHandle handler) { Instance()->touchHold_.Add(handler); }
    static void RemoveTouchHoldListener(OnTouchHandle handler) { Instance()->touchHold_.Remove(handler); }
    static void AddTouchEndListener(OnTouchHandle handler) { Instance()->touchEnd_.Add(handler); }
    static void RemoveTouchEndListener(OnTouchHandle handler) { Instance()->touchEnd_.Remove(handler); }
    // Called instead of the end if the touch was interrupted, for example by a phone call. Undo what it was doing.
    static void AddTouchCancelListener(Action handler) { Instance()->touchCancel_.Add(handler); }
    static void RemoveTouchCancelListener(Action handler) { Instance()->touchCancel_.Remove(handler); }
    static void AddClickListener(OnTouchHandle handler) { Instance()->click_.Add(handler); }
    static void RemoveClickListener(OnTouchHandle handler) { Instance()->click_.Remove(handler); }

    // Reports a line of text for each finger that goes down or up.
    static void AddTouchDebugListener(OnTouchDebugHandle handler) { Instance()->touchDebug_.Add(handler); }
    static void RemoveTouchDebugListener(OnTouchDebugHandle handler) { Instance()->touchDebug_.Remove(handler); }

    // Several fingers. The end comes when the last finger leaves the screen, even if there was only one.
    static void AddMulTouchBeginListener(OnMulTouchHandle handler) { Instance()->mulTouchBegin_.Add(handler); }
    static void RemoveMulTouchBeginListener(OnMulTouchHandle handler) { Instance()->mulTouchBegin_.Remove(handler); }
    static void AddMulTouchMoveListener(OnMulTouchHandle handler) { Instance()->mulTouchMove_.Add(handler); }
    static void RemoveMulTouchMoveListener(OnMulTouchHandle handler) { Instance()->mulTouchMove_.Remove(handler); }
    static void AddMulTouchHoldListener(OnMulTouchHandle handler) { Instance()->mulTouchHold_.Add(handler); }
    static void RemoveMulTouchHoldListener(OnMulTouchHandle handler) { Instance()->mulTouchHold_.Remove(handler); }
    static void AddMulTouchEndListener(OnMulTouchEndHandle handler) { Instance()->mulTouchEnd_.Add(handler); }
    static void RemoveMulTouchEndListener(OnMulTouchEndHandle handler) { Instance()->mulTouchEnd_.Remove(handler); }

    // Spreading two fingers by 50 pixels gives 1, pinching them by 50 gives -1. A mouse wheel gives its steps.
    static void AddScaleListener(OnScaleHandle handler) { Instance()->scale_.Add(handler); }
    static void RemoveScaleListener(OnScaleHandle handler) { Instance()->scale_.Remove(handler); }

    // Hold: called on every key event while keys are down, with all of those keys.
    static void AddKeyDownListener(OnKeyHandle handler) { Instance()->keyDown_.Add(handler); }
    static void RemoveKeyDownListener(OnKeyHandle handler) { Instance()->keyDown_.Remove(handler); }
    static void AddKeyUpListener(OnKeyHandle handler) { Instance()->keyUp_.Add(handler); }
    static void RemoveKeyUpListener(OnKeyHandle handler) { Instance()->keyUp_.Remove(handler); }
    static void AddKeyHoldListener(OnKeyHoldHandle handler) { Instance()->keyHold_.Add(handler); }
    static void RemoveKeyHoldListener(OnKeyHoldHandle handler) { Instance()->keyHold_.Remove(handler); }

    // The last position of the finger or mouse, and how many fingers were down.
    float MouseX() const { return point_.x; }
    float MouseY() const { return point_.y; }
    int MulTouchLen() const { return mulTouchLen_; }

    // Removes all listeners.
    void Shutdown();

    // Called every frame by the engine.
    void OnUpdate() override;
    void GetTouchInput();
    void GetMouseInput();

private:
    void TakeOneTouch(const Touch& touch);
    void CancelTouch();
    void TakeTouches(std::span<const Touch> touches);
    void TakeKey(const KeyEvent& event);
    void TellTouches() const;
    bool IsClick() const { return (point_ - pressed_).Length() < static_cast<float>(MoveStep); }

    Vec2 point_, pressed_;
    bool isTouched_ = false; // and neither end nor cancel has come yet
    int mulTouchLen_ = 0;
    std::vector<MulTouchData> points_;
    std::vector<Key> heldKeys_;

    Event<void(float, float)> touchBegin_, touchMove_, touchHold_, touchEnd_, click_;
    Event<void(const std::string&)> touchDebug_;
    Event<void(int, const std::vector<MulTouchData>&)> mulTouchBegin_, mulTouchMove_, mulTouchHold_;
    Event<void()> touchCancel_, mulTouchEnd_;
    Event<void(float)> scale_;
    Event<void(Key)> keyDown_, keyUp_;
    Event<void(const std::vector<Key>&)> keyHold_;

    BOOST_DESCRIBE_CLASS(InputManager, (Component), (), (), ())
};

}
