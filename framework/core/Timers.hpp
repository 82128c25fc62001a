#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// The timers behind TimeModule.

// The time of one frame. Without the time scale, which cuts long frames by itself, one of more than a second does not
// count: the application was away.
struct TimerFrame {
    float scaled = 0, unscaled = 0;
    bool Counts(bool useTimeScale) const { return useTimeScale || unscaled <= 1; }
    float Delta(bool useTimeScale) const { return useTimeScale ? scaled : unscaled; }
};

// Calls once after a duration, or again and again; what a round takes too long is taken off the next.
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

// Calls after each step, at most once a frame. What a step takes too long is dropped.
struct LoopTimer {
    int id;
    float step;
    bool useTimeScale;
    // A pause of the game ends the running step early, with what it has.
    bool useGamePause;
    Callback<void(float step)> onStep;
    float current = 0, total = 0;
    bool paused = false;

    void Advance(const TimerFrame& frame);
    void Check();
    void GamePause();
};

// Calls once the time that it is given reaches its period, and then starts from nothing.
struct EveryTimer {
    int id;
    Callback<void(int id, int remaining)> handle;
    int period;
    double gathered = 0;

    void Call(int remaining, double passed);
};

}
