#pragma once
#include "framework/ui/touch/LongPressEventTrigger.hpp"

namespace GameFramework {

// Tells a tap from a long press.
class LongPressOrClickEventTrigger : public LongPressEventTrigger {
public:
    // Not raised after a long press.
    Event<void()> onClick;

    void OnPointerClick(PointerEvent& event) override {
        if (longPressTriggered_) return;
        RunCalls(onClick_, *this);
        onClick();
    }

private:
    std::vector<BoundCall> onClick_;
    BOOST_DESCRIBE_CLASS(LongPressOrClickEventTrigger, (LongPressEventTrigger), (), (), (onClick_))
};

}
