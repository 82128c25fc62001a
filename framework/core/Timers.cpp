#include "framework/core/Timers.hpp"

namespace GameFramework {

void TimedCall::Advance(const TimerFrame& frame) {
    if (isComplete || !frame.Counts(useTimeScale)) return;
    elapsed += frame.Delta(useTimeScale);
    onTick(elapsed);
    if (elapsed < duration) return;
    if (loop)
        elapsed -= duration;
    else
        isComplete = true;
    onComplete();
}

void LoopTimer::Advance(const TimerFrame& frame) {
    if (paused || !frame.Counts(useTimeScale)) return;
    current += frame.Delta(useTimeScale);
    total += frame.Delta(useTimeScale);
}

void LoopTimer::Check() {
    if (current < step) return;
    current = 0;
    onStep(step);
}

void LoopTimer::GamePause() {
    if (useGamePause) onStep(std::exchange(current, 0.f));
}

void EveryTimer::Call(int remaining, double passed) {
    gathered += passed;
    if (gathered < period) return;
    gathered = 0;
    handle(id, remaining);
}

}
