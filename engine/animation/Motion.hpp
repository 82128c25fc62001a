#pragma once
#include "engine/animation/Tween.hpp"
#include <optional>

// What the handles in Tween.hpp refer to.
namespace engine::detail {

// One tween or sequence. Its time counts in nanoseconds from its start.
class Motion : public Object {
public:
    // Advances to this time, through loops and callbacks.
    void RunTo(std::int64_t time);
    void Restart();
    void Complete();
    // Of all loops.
    std::int64_t TotalLength() const { return Length() * std::max(loops, 1); }
    // Ends it for good.
    void End();
    // Called each frame.
    void Step();
    void FollowClock() { clockThen_ = ClockNow(); }

    virtual std::int64_t Length() const = 0;
    // Shows one run as it is at this time.
    virtual void Show(std::int64_t time) = 0;
    // Back to the start value, for the next run.
    virtual void Rewind() = 0;
    virtual bool TargetGone() const = 0;
    virtual bool Moves(const Ref<Object>& target) const = 0;

    Ease ease = Ease::OutQuad;
    int loops = 1;
    bool unscaled = false, done = false, inSequence = false;
    std::string id;
    Action onDone, onEnded;

protected:
    virtual void EndSteps() {}

private:
    std::int64_t ClockNow() const;
    std::int64_t time_ = 0, loopStart_ = 0, clockThen_ = 0;
    int loop_ = 0;
};

class ValueMotion : public Motion {
public:
    ValueMotion(Ref<Object> target, std::function<Numbers()> read, std::function<void(Numbers)> write, Numbers end,
                std::int64_t length)
        : end(end), target_(target), read_(std::move(read)), write_(std::move(write)), length_(length) {}

    Numbers end;

    std::int64_t Length() const override { return length_; }
    void Show(std::int64_t time) override;
    void Rewind() override {
        if (start_ && target_) write_(*start_);
    }
    bool TargetGone() const override { return !target_; }
    bool Moves(const Ref<Object>& target) const override { return target_ == target; }

private:
    Ref<Object> target_;
    std::function<Numbers()> read_;
    std::function<void(Numbers)> write_;
    std::optional<Numbers> start_;
    std::int64_t length_;
};

class SequenceMotion : public Motion {
public:
    void Add(Ref<Motion> motion, std::int64_t start);
    std::int64_t LastStart() const { return lastStart_; }
    void Wait(std::int64_t length);
    void Call(Action action);

    std::int64_t Length() const override { return length_; }
    void Show(std::int64_t time) override;
    void Rewind() override;
    bool TargetGone() const override;
    bool Moves(const Ref<Object>& target) const override;

protected:
    void EndSteps() override;

private:
    struct Step {
        std::int64_t start;
        Ref<Motion> motion; // none for a callback
        Action call;
        bool done = false;
    };
    std::vector<Step> steps_;
    std::int64_t length_ = 0, lastStart_ = 0;
};

}
