#pragma once
#include "engine/ui/PointerEvents.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// A pointer as it stands in this frame.
struct PointerState {
    int id = 0;
    Vec2 position;
    bool down = false;
    // The touch was taken away: it ends without click or drop.
    bool cancelled = false;
    Vec2 scroll;
};
// Keys that went down in this frame.
struct NavigationKeys {
    Vec2 move;
    bool submit = false;
};

// Turns fingers, mouse and keys into events for UI components. A scene has one; without it, or while it is switched off,
// the UI hears nothing. It takes nothing away: others read the same touches from the input.
class EventSystem : public Component {
public:
    // The active one, or none.
    static Ref<EventSystem> Current();

    // From this many pixels on a movement is a drag and no click; on a finer screen from more, as a finger rolls.
    float dragThreshold = 10;

    // The control that was pressed last, or none after a press beside all controls.
    Ref<SceneObject> Selected() const { return selected_; }
    void Select(Ref<SceneObject> object);

    // Whether any finger, or the mouse, is on something that catches touches.
    bool PointerOverUI() const;

    // Whether a press on this node would come too soon to click: the second tap of a double tap isn't meant for what the
    // first one has uncovered or opened, as that may cost the player something.
    bool IsTooSoon(const Ref<SceneObject>& hit, Vec2 place) const;

    // The frame calls it with the player's input, tests with theirs. A pointer that is missing has gone.
    void Process(std::span<const PointerState> pointers, const NavigationKeys& keys = {});
    void ProcessInput();

    void OnEnabled() override;
    // Ends what the pointers were doing, without clicks.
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
    // The last click, and what heard it.
    struct {
        float age = 1; // so long ago that it doesn't count
        Vec2 place;
        Ref<SceneObject> target;
    } click_;
    bool processing_ = false;
    Ref<SceneObject> selected_;

    BOOST_DESCRIBE_CLASS(EventSystem, (Component), (dragThreshold), (), ())
};

// The frame's step after the input has been read.
void UpdatePointerEvents();

}
