#pragma once
#include <cstdint>

namespace engine {

// The time of the current frame. The application, a test or the --step option drives it with Advance; everything else
// only reads it. It counts whole nanoseconds, since summed fractions would make waits end a frame late.
//
// Scaled time runs at Scale, and counts at most LongestScaledFrame of a frame. Unscaled time counts all of it, however
// long the frame took.
class Clock {
public:
    // Starts the next frame.
    void Advance(double realSeconds);
    void Reset() { *this = {}; }

    double Scale() const { return scale_; }
    void SetScale(double scale) { scale_ = scale < 0 ? 0 : scale; }

    // Inside a fixed step, this is the length of the step.
    float DeltaTime() const { return Seconds(fixedStep_ ? FixedStep : delta_); }
    float UnscaledDeltaTime() const { return Seconds(unscaledDelta_); }
    double Time() const { return static_cast<double>(now_) * 1e-9; }
    double UnscaledTime() const { return static_cast<double>(unscaledNow_) * 1e-9; }
    std::uint64_t FrameCount() const { return frame_; }

    std::int64_t Now() const { return now_; }
    std::int64_t UnscaledNow() const { return unscaledNow_; }

    static constexpr double LongestScaledFrame = 1.0 / 3;
    static constexpr std::int64_t FixedStep = 20'000'000;
    // True for each fixed step that is due in this frame; call it until it returns false.
    bool NextFixedStep();

private:
    static float Seconds(std::int64_t nanoseconds) { return static_cast<float>(static_cast<double>(nanoseconds) * 1e-9); }
    double scale_ = 1;
    std::int64_t now_ = 0, unscaledNow_ = 0, delta_ = 0, unscaledDelta_ = 0, fixedNow_ = 0;
    std::uint64_t frame_ = 0;
    bool fixedStep_ = false;
};

// The application's clock.
Clock& Time();

}
