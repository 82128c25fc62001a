#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Measures how long something is played and reports it in steps: every 30 seconds, and the rest on a pause or stop.
class Timer {
public:
    // Both in whole seconds: since the last step, and since the start.
    using TriggerTimerStep = Callback<void(int step, int total)>;
    explicit Timer(TriggerTimerStep onStep) : onStep_(std::move(onStep)) {}

    int TotalTime() const { return static_cast<int>(total_); }
    int StepTime() const { return static_cast<int>(step_); }

    void Start();
    // Both times start over; a running timer keeps running.
    void Reset() { total_ = step_ = 0; }
    // Call it once a frame. A frame longer than a second doesn't count: the application was in the background.
    void Update();
    void Pause();
    void Continue() { isPaused_ = false; }
    void Stop();

private:
    void RunStep();
    TriggerTimerStep onStep_;
    double total_ = 0, step_ = 0;
    bool isPaused_ = false, isStarted_ = false;
};

}
