#include "engine/time/Clock.hpp"
#include <algorithm>
#include <cmath>

namespace engine {

Clock& Time() {
    static Clock clock;
    return clock;
}

void Clock::Advance(double realSeconds) {
    ++frame_;
    unscaledDelta_ = std::llround(std::max(realSeconds, 0.0) * 1e9);
    delta_ = std::llround(std::min(static_cast<double>(unscaledDelta_) * 1e-9, LongestScaledFrame) * scale_ * 1e9);
    unscaledNow_ += unscaledDelta_;
    now_ += delta_;
}

bool Clock::NextFixedStep() {
    fixedStep_ = fixedNow_ + FixedStep <= now_;
    if (fixedStep_) fixedNow_ += FixedStep;
    return fixedStep_;
}

}
