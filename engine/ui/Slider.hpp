#pragma once
#include "engine/scene/BoundCall.hpp"
#include "engine/ui/Selectable.hpp"

namespace engine {

// A value between two limits, set by dragging the knob or tapping the groove. Works as a progress bar if it isn't
// interactable.
class Slider : public Selectable, public BeginDragHandler, public DragHandler {
public:
    float Value() const { return value_; }
    // Clamped to the limits; NaN becomes the lower one.
    void SetValue(float value);
    void SetLimits(float min, float max);
    float Max() const { return max_; }
    // The value's position between the limits, from 0 to 1; 0 if the limits leave no range.
    float Share() const;
    void SetShare(float share) { SetValue(min_ + (max_ - min_) * share); }
    Event<void(float)> changed;

    void OnPointerDown(PointerEvent& event) override;
    void OnBeginDrag(PointerEvent& event) override {}
    void OnDrag(PointerEvent& event) override;
    void OnEnabled() override;
    void OnRectChanged() override { ShowValue(); }

private:
    void Follow(const PointerEvent& event);
    void ShowValue();

    float min_ = 0, max_ = 1, value_ = 0;
    bool wholeNumbers_ = false;
    // Grows from the left side of its parent, never narrower than it is high.
    Ref<SceneObject> fill_;
    // Moves along its parent.
    Ref<SceneObject> knob_;
    std::vector<BoundCall> onChange_;

    BOOST_DESCRIBE_CLASS(Slider, (Selectable), (), (), (min_, max_, value_, wholeNumbers_, fill_, knob_, onChange_))
};

}
