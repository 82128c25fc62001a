#pragma once
#include "engine/ui/PointerEvents.hpp"

namespace engine {

// The state of a pointer in this frame.
struct PointerState {
    int id = 0;
    Vec2 position;
    bool down = false;
    // The touch was cancelled: it ends without a click or drop.
    bool cancelled = false;
    Vec2 scroll;
};
// Keys that went down in this frame.
struct NavigationKeys {
    Vec2 move;
    bool submit = false;
};

// Turns touches, mouse and keys into events for UI components. A scene has one; without it, or while it is disabled,
// the UI gets no events. It doesn't consume the input: others can read the same touches.
class EventSystem : public Component {
public:
    // The active one, or none.
    static Ref<EventSystem> Current();

    // A movement of at least this many pixels is a drag, not a click. It takes more on finer screens, because fingers
    // roll, and in the frame in which the finger lifts off.
    float dragThreshold = 10;

    // The control that was pressed last; none after a press outside all controls.
    Ref<SceneObject> Selected() const { return selected_; }
    void Select(Ref<SceneObject> object);

    // Whether a finger or the mouse is over something that catches touches.
    bool PointerOverUI() const;

    // Whether a press on this node comes too soon to count as a click. The second tap of a double tap isn't meant for
    // what the first one has uncovered or opened, and could cost the player something.
    bool IsTooSoon(const Ref<SceneObject>& hit, Vec2 place) const;

    // Called each frame with the player's input; tests pass their own. A pointer that is missing here is gone.
    void Process(std::span<const PointerState> pointers, const NavigationKeys& keys = {});
    void ProcessInput();

    void OnEnabled() override;
    // Ends whatever the pointers were doing, without clicks.
    void OnDisabled() override;

private:
    struct Tracked {
        PointerEvent event;
        bool down = false, canClick = false, present = true;
        Ref<SceneObject> clickTarget;
        std::vector<Ref<SceneObject>> entered; // the innermost first
    };
    Tracked& Track(const PointerState& pointer);
    void Hover(Tracked& pointer, Ref<SceneObject> hit);
    void Press(Tracked& pointer);
    void Move(Tracked& pointer);
    void Release(Tracked& pointer, bool cancelled);
    void ForgetAbsent();
    void TellSelected(const NavigationKeys& keys);

    std::vector<std::unique_ptr<Tracked>> pointers_;
    // The last click and the object that received it.
    struct {
        float age = 1; // long enough ago not to count
        Vec2 place;
        Ref<SceneObject> target;
    } click_;
    bool processing_ = false;
    Ref<SceneObject> selected_;

    BOOST_DESCRIBE_CLASS(EventSystem, (Component), (dragThreshold), (), ())
};

// Called each frame once the input has been read.
void UpdatePointerEvents();

}
