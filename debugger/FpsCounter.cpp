#include "debugger/FpsCounter.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

FpsCounter::FpsCounter(float updateInterval) {
    if (updateInterval > 0)
        UpdateInterval = updateInterval;
    else
        CLog::Error("FpsCounter:Update interval is invalid.");
}

void FpsCounter::Update(float, float realElapseSeconds) {
    ++m_FrameCount;
    m_AccumulatedTime += realElapseSeconds;
    m_RemainingTime -= realElapseSeconds;
    if (m_RemainingTime > 0) return;
    currentFps_ = m_AccumulatedTime > 0 ? static_cast<float>(m_FrameCount) / m_AccumulatedTime : 0;
    m_FrameCount = 0;
    m_AccumulatedTime = 0;
    m_RemainingTime += UpdateInterval;
}

}
