#include "sdk/reports/Timer.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

void Timer::Start() {
    Reset();
    isPaused_ = false;
    isStarted_ = true;
}

void Timer::Update() {
    double passed = Time().UnscaledDeltaTime();
    if (!isStarted_ || isPaused_ || passed > 1) return;
    step_ += passed;
    total_ += passed;
    if (step_ >= 30) RunStep();
}

void Timer::RunStep() {
    int step = static_cast<int>(std::exchange(step_, 0));
    if (step == 0)
        CLog::Warning("上报：计时器步长为0，不触发回调");
    else
        onStep_(step, TotalTime());
}

void Timer::Pause() {
    if (!isStarted_) return;
    isPaused_ = true;
    RunStep();
}

void Timer::Stop() {
    if (!isStarted_) return;
    RunStep();
    total_ = 0;
    isPaused_ = isStarted_ = false;
}

}
