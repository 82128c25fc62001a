#include "engine/animation/Motion.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/time/Clock.hpp"

namespace engine::detail {
namespace {

void Call(const Action& action) { Guarded("A tween's callback", action); }

}

std::int64_t Motion::ClockNow() const { return unscaled ? Time().UnscaledNow() : Time().Now(); }

void Motion::Step() {
    const std::int64_t passed = ClockNow() - std::exchange(clockThen_, ClockNow());
    if (TargetGone()) return End();
    time_ += passed;
    if (!Guarded("A tween", [&] { RunTo(time_); })) End();
    if (done) End();
}

void Motion::RunTo(std::int64_t time) {
    while (Alive()) {
        const std::int64_t length = Length();
        if (time - loopStart_ < length) return Show(time - loopStart_);
        Show(length);
        if (!Alive()) return;
        if (++loop_ == loops) {
            done = true;
            return Call(onDone);
        }
        loopStart_ += length;
        Rewind();
        if (length == 0 && loops == Tween::Endless) return;
    }
}

void Motion::Restart() {
    time_ = loopStart_ = 0;
    loop_ = 0;
    done = false;
    Rewind();
}

void Motion::Complete() {
    if (done) return;
    if (loops == Tween::Endless) loops = loop_ + 1;
    time_ = loopStart_ + Length() * (loops - loop_);
    RunTo(time_);
    if (done && !inSequence) End();
}

void Motion::End() {
    if (!Alive()) return;
    Bury(*this);
    EndSteps();
    Call(onEnded);
}

void ValueMotion::Show(std::int64_t time) {
    if (!target_) return; // a callback of the same sequence may have ended it
    if (!start_) start_ = read_();
    if (time >= length_) return write_(end);
    const float way = Eased(ease, static_cast<float>(static_cast<double>(time) / static_cast<double>(length_)));
    Numbers now;
    for (std::size_t i = 0; i < now.size(); ++i) now[i] = (*start_)[i] + (end[i] - (*start_)[i]) * way;
    write_(now);
}

void SequenceMotion::Add(Ref<Motion> motion, std::int64_t start) {
    if (!motion || motion->inSequence) return;
    motion->inSequence = true;
    lastStart_ = start;
    length_ = std::max(length_, start + motion->TotalLength());
    steps_.push_back({start, motion, {}});
}

void SequenceMotion::Wait(std::int64_t length) {
    lastStart_ = length_;
    length_ += length;
}

void SequenceMotion::Call(Action action) {
    lastStart_ = length_;
    steps_.push_back({length_, nullptr, std::move(action)});
}

void SequenceMotion::Show(std::int64_t time) {
    // Callbacks may add steps.
    for (std::size_t i = 0; i < steps_.size() && Alive(); ++i) {
        if (steps_[i].done || steps_[i].start > time) continue;
        if (Ref<Motion> motion = steps_[i].motion) {
            motion->RunTo(time - steps_[i].start);
            steps_[i].done = !motion || motion->done;
        } else {
            steps_[i].done = true;
            detail::Call(Action(steps_[i].call));
        }
    }
}

void SequenceMotion::Rewind() {
    // Backwards, so that the first step's start value is what remains.
    for (std::size_t i = steps_.size(); i-- > 0;) {
        if (steps_[i].motion) steps_[i].motion->Restart();
        steps_[i].done = false;
    }
}

bool SequenceMotion::TargetGone() const {
    return std::any_of(steps_.begin(), steps_.end(),
                       [](const Step& step) { return !step.done && step.motion && step.motion->TargetGone(); });
}

bool SequenceMotion::Moves(const Ref<Object>& target) const {
    return std::any_of(steps_.begin(), steps_.end(),
                       [&](const Step& step) { return !step.done && step.motion && step.motion->Moves(target); });
}

void SequenceMotion::EndSteps() {
    for (const Step& step : steps_)
        if (step.motion) step.motion->End();
}

}
