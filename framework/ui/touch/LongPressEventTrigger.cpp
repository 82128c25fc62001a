#include "framework/ui/touch/LongPressEventTrigger.hpp"
#include "engine/time/Clock.hpp"

namespace GameFramework {

void LongPressEventTrigger::OnPointerDown(PointerEvent&) {
    pressStartTime_ = Time().Time();
    isPointerDown_ = true;
    longPressTriggered_ = false;
}

void LongPressEventTrigger::OnUpdate() {
    if (!isPointerDown_ || longPressTriggered_ || Time().Time() - pressStartTime_ <= durationThreshold) return;
    longPressTriggered_ = true;
    RunCalls(onLongPress_, *this);
    onLongPress();
}

}
