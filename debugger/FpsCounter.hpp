#pragma once

namespace GameFramework {

// The frame rate, averaged over intervals of real time.
class FpsCounter {
public:
    explicit FpsCounter(float updateInterval);
    void Update(float elapseSeconds, float realElapseSeconds);

    float UpdateInterval = 0;
    float CurrentFps() const { return currentFps_; }

private:
    float currentFps_ = 0, m_AccumulatedTime = 0, m_RemainingTime = 0;
    int m_FrameCount = 0;
};

}
