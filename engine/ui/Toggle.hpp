#pragma once
#include "engine/scene/BoundCall.hpp"
#include "engine/ui/Selectable.hpp"

namespace engine {

class ToggleGroup;

// A switch or check box.
class Toggle : public Selectable, public PointerClickHandler, public SubmitHandler {
public:
    bool IsOn() const { return isOn_; }
    // Raises `changed` if the value changes.
    void SetIsOn(bool on);
    Event<void(bool)> changed;

    void SetGroup(Ref<ToggleGroup> group);

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit(UIEvent& event) override;
    void OnEnabled() override;

private:
    void Flip();
    void ShowValue();

    bool isOn_ = false;
    Ref<ToggleGroup> group_;
    Ref<SceneObject> shownWhenOn_, shownWhenOff_;
    std::vector<BoundCall> onChange_;

    BOOST_DESCRIBE_CLASS(Toggle, (Selectable), (), (), (isOn_, group_, shownWhenOn_, shownWhenOff_, onChange_))
};

// At most one of the toggles in this group is on.
class ToggleGroup : public UIComponent {
public:
    Ref<Toggle> On() const;

private:
    friend class Toggle;
    std::vector<Ref<Toggle>> toggles_;
    BOOST_DESCRIBE_CLASS(ToggleGroup, (UIComponent), (), (), ())
};

}
