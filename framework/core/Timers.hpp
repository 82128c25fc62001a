#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The timers behind TimeModule.

// The time of one frame. Scaled time caps long frames by itself. Unscaled frames of more than a second are ignored: the
// application was in the background.
struct TimerFrame {
    float scaled = 0, unscaled = 0;
    bool Counts(bool useTimeScale) const { return useTimeScale || unscaled <= 1; }
    float Delta(bool useTimeScale) const { return useTimeScale ? scaled : unscaled; }
};

// Calls once after a duration, or repeatedly. If a round runs over, the next one is that much shorter.
struct TimedCall {
    int id;
    float duration;
    bool useTimeScale, loop;
    Action onComplete;
    Callback<void(float elapsed)> onTick;
    float elapsed = 0;
    bool isComplete = false;

    void Advance(const TimerFrame& frame);
};

// Calls after each step, at most once a frame. Time beyond the step is dropped.
struct LoopTimer {
    int id;
    float step;
    bool useTimeScale;
    // Pausing the game ends the current step early and reports the time it has run.
    bool useGamePause;
    Callback<void(float step)> onStep;
    float current = 0, total = 0;
    bool paused = false;

    void Advance(const TimerFrame& frame);
    void Check();
    void GamePause();
};

// Calls once the accumulated time reaches the period, then starts again from zero.
struct EveryTimer {
    int id;
    Callback<void(int id, int remaining)> handle;
    int period;
    double gathered = 0;

    void Call(int remaining, double passed);
};

}
