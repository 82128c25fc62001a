#pragma once
#include "engine/base/Event.hpp"
#include "engine/ui/PointerEvents.hpp"
#include "engine/ui/UIComponent.hpp"

namespace engine {

// Shows part of a larger content, which the player scrolls by finger or wheel. It glides on after a swipe and springs
// back at its ends. Code can move the content too, by its anchored position. All this works while the game's time is
// paused.
class ScrollView : public UIComponent,
                   public BeginDragHandler,
                   public DragHandler,
                   public EndDragHandler,
                   public ScrollHandler {
public:
    Ref<SceneObject> content;
    // None: the content's parent.
    Ref<SceneObject> viewport;
    bool horizontal = false, vertical = true;

    // Of the content, in units per second.
    Vec2 Velocity() const { return velocity_; }
    void SetVelocity(Vec2 velocity) { velocity_ = velocity; }
    void Stop() { velocity_ = {}; }

    // Which part is shown, along each axis from 0 to 1: 0,0 is the lower left, 0,1 the upper left end.
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    // Raised after every movement, with the new position.
    Event<void(Vec2)> changed;

    void OnGrab(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    // The view and its content, in the space of the view. Smaller content counts as large as the view.
    struct Extent {
        Vec2 viewMin, viewMax, min, max;
        // How far the content must move to leave no gap.
        Vec2 Gap() const;
    };
    Ref<SceneObject> View() const;
    Extent Measure() const;
    void MoveBy(Vec2 delta);
    void MeasureVelocity();

    bool dragging_ = false;
    Vec2 velocity_, grabbedAt_, grabbedContent_, lastContent_;
    Vec2 reported_;

    BOOST_DESCRIBE_CLASS(ScrollView, (UIComponent), (content, viewport, horizontal, vertical), (), ())
};

}
