#pragma once
#include "engine/base/Event.hpp"
#include "engine/scene/BoundCall.hpp"
#include "engine/ui/PointerEvents.hpp"
#include "engine/ui/UIComponent.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Tells when its node is held down. A press ends when the finger leaves the node or the screen. It is measured in game
// time, which stands still while the game does.
class LongPressEventTrigger : public UIComponent,
                              public PointerDownHandler,
                              public PointerUpHandler,
                              public PointerExitHandler,
                              public PointerClickHandler {
public:
    float durationThreshold = 0.7f; // seconds
    // Raised once per press, while the finger is still down.
    Event<void()> onLongPress;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override { isPointerDown_ = false; }
    void OnPointerExit(PointerEvent& event) override { isPointerDown_ = false; }
    // Keeps a press from becoming a click on what is around the node.
    void OnPointerClick(PointerEvent& event) override {}
    void OnUpdate() override;

protected:
    bool longPressTriggered_ = false; // of the last press

private:
    bool isPointerDown_ = false;
    double pressStartTime_ = 0;
    std::vector<BoundCall> onLongPress_;

    BOOST_DESCRIBE_CLASS(LongPressEventTrigger, (UIComponent), (durationThreshold), (), (onLongPress_))
};

}
