#pragma once
#include "engine/render/Camera.hpp"

namespace engine {

// How the player's input reaches UI components. A component derives from the handlers of the events it wants:
//
//     class Knob : public UIComponent, public PointerClickHandler {
//     public:
//         void OnPointerClick(PointerEvent& event) override { Turn(); }
//     };
//
// An event goes to the nearest object, from the touched one upwards, that has a handler for it. All active handlers on
// that object get it, in the order of the components. So a button catches the touches on its label, and a list is
// dragged by its cells, unless a cell handles drags itself. Enter and exit go to the object under the pointer and to
// all its parents.

struct UIEvent {};

// A finger or the mouse on the UI. Positions are in pixels from the lower left corner of the screen.
struct PointerEvent : UIEvent {
    int id = 0;
    Vec2 position, pressPosition;
    // Since the last frame.
    Vec2 movement;
    // Wheel steps.
    Vec2 scroll;
    bool dragging = false;
    // The cameras of the canvas that was pressed and of the one under the pointer; none for an overlay.
    Ref<Camera> pressCamera, eventCamera;
    // What lies under the pointer, what was pressed, and what is dragged.
    Ref<SceneObject> hit, pressed, dragged;
};

// From the arrow keys: one step left, right, up or down.
struct MoveEvent : UIEvent {
    Vec2 direction;
};

struct PointerEnterHandler {
    virtual void OnPointerEnter(PointerEvent& event) = 0;
};
struct PointerExitHandler {
    virtual void OnPointerExit(PointerEvent& event) = 0;
};
struct PointerDownHandler {
    virtual void OnPointerDown(PointerEvent& event) = 0;
};
// Goes to where the pointer went down, wherever it is now; also when the touch is cancelled or becomes a drag of
// another object.
struct PointerUpHandler {
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
// The pointer went down and up on the object, without a drag.
struct PointerClickHandler {
    virtual void OnPointerClick(PointerEvent& event) = 0;
};

struct BeginDragHandler {
    virtual void OnBeginDrag(PointerEvent& event) = 0;
};
// Makes an object draggable.
struct DragHandler {
    // The pointer went down: a drag may follow. Clearing event.pressed keeps this touch from pressing a button.
    virtual void OnGrab(PointerEvent& event) {}
    virtual void OnDrag(PointerEvent& event) = 0;
};
struct EndDragHandler {
    virtual void OnEndDrag(PointerEvent& event) = 0;
};
// Something else was dragged here and dropped.
struct DropHandler {
    virtual void OnDrop(PointerEvent& event) = 0;
};
struct ScrollHandler {
    virtual void OnScroll(PointerEvent& event) = 0;
};

struct SelectHandler {
    virtual void OnSelect(UIEvent& event) = 0;
};
struct DeselectHandler {
    virtual void OnDeselect(UIEvent& event) = 0;
};
// The selected object gets these: every frame, for an arrow key, and for Return if the mouse is on it.
struct UpdateSelectedHandler {
    virtual void OnUpdateSelected(UIEvent& event) = 0;
};
struct MoveHandler {
    virtual void OnMove(MoveEvent& event) = 0;
};
struct SubmitHandler {
    virtual void OnSubmit(UIEvent& event) = 0;
};

}
