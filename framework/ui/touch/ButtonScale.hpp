#pragma once
#include "engine/ui/PointerEvents.hpp"
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Beside a button: it shrinks under the finger and springs back. Scales are factors of the size that the button has at
// rest. A hidden button stays hidden.
class ButtonScale : public UIComponent,
                    public PointerEnterHandler,
                    public PointerExitHandler,
                    public PointerDownHandler,
                    public PointerUpHandler {
public:
    Ref<SceneObject> tweenTarget; // none: the own node
    bool showHover = false;
    Vec3 hoverScale{1};
    float hoverDuration = 0.2f;
    // Each press sets it again: whether the control can be pressed.
    bool showPressed = true;
    Vec3 pressedScale{0.8f};
    float pressedDuration = 0.1f;
    // For a button that repeats while it is held: it does not follow the finger, each OnHold makes it beat once.
    bool IsRepeating = false;

    // To pressedScale and on to hoverScale themselves, not as factors. Dropped while it beats already.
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
