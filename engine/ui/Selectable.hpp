#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/PointerEvents.hpp"

namespace engine {

// Base of the controls that the player presses. Shows with another sprite that it is pressed or disabled; the label
// sinks with the face of the button.
class Selectable : public UIComponent,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public PointerEnterHandler,
                   public PointerExitHandler,
                   public SelectHandler {
public:
    // If false, the control ignores the player.
    bool Interactable() const { return interactable_; }
    void SetInteractable(bool interactable);
    // A finger is down on it.
    bool Pressed() const { return down_ && inside_ && interactable_; }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    void OnSelect(UIEvent& event) override {}
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ShowState();

    bool interactable_ = true;
    // None: the image on its own node.
    Ref<Image> image_;
    Ref<Sprite> pressedSprite_, disabledSprite_;
    // Moves down by sink_ while the control is pressed.
    Ref<SceneObject> label_;
    float sink_ = 0;

    bool down_ = false, inside_ = false, sunk_ = false;

    BOOST_DESCRIBE_CLASS(Selectable, (UIComponent), (), (),
                         (interactable_, image_, pressedSprite_, disabledSprite_, label_, sink_))
};

}
