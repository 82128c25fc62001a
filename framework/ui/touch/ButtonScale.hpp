#pragma once
#include "engine/ui/PointerEvents.hpp"
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a button: it shrinks under the finger and springs back. Scales are relative to the button's size at rest. A
// hidden button stays hidden.
class ButtonScale : public UIComponent,
                    public PointerEnterHandler,
                    public PointerExitHandler,
                    public PointerDownHandler,
                    public PointerUpHandler {
public:
    Ref<SceneObject> tweenTarget; // null: this node
    bool showHover = false;
    Vec3 hoverScale{1};
    float hoverDuration = 0.2f;
    // Whether the control can be pressed. Updated by each press.
    bool showPressed = true;
    Vec3 pressedScale{0.8f};
    float pressedDuration = 0.1f;
    // For a button that repeats while it is held: it doesn't follow the finger, but pulses once for each OnHold.
    bool IsRepeating = false;

    // Pulses to pressedScale and on to hoverScale, which are absolute here. Ignored during a pulse.
    void OnHold();

    void OnStarted() override { Start(); }
    void OnPointerEnter(PointerEvent& event) override { Hover(true); }
    void OnPointerExit(PointerEvent& event) override { Hover(false); }
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    bool Start();
    void Press(bool pressed);
    void Hover(bool over);

    Vec3 restScale_{1};
    bool started_ = false, isPressed_ = false, holdReady_ = true;

    BOOST_DESCRIBE_CLASS(ButtonScale, (UIComponent),
                         (tweenTarget, showHover, hoverScale, hoverDuration, showPressed, pressedScale, pressedDuration,
                          IsRepeating, OnHold),
                         (), ())
};

}
