#include "engine/time/Routine.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/time/Clock.hpp"
#include "engine/time/Nanoseconds.hpp"
#include "engine/time/TimedWaits.hpp"
#include <mutex>

namespace engine {

// A started routine and those it waits for: a chain of coroutines, of which only the innermost can go on. Waits are
// numbered, so a list that still has an old one resumes nothing.
class RunningRoutine final : public Object {
public:
    RunningRoutine(RoutineHost& host, Routine::Handle routine) : host_(host), outermost_(routine), next_(routine) {
        following_ = host.firstRoutine_;
        if (following_) following_->preceding_ = this;
        host.firstRoutine_ = this;
    }

    void Resume();
    // Call this only while it waits. If its host, or an object it is a member of, is gone, this ends it and returns
    // true.
    bool EndIfLeftAlone();
    void Stop() {
        stopped_ = true;
        if (!running_) End();
    }

    static inline RunningRoutine* current = nullptr;
    std::uint32_t wait = 0;
    void SetNext(std::coroutine_handle<> next) { next_ = next; }
    RunningRoutine* Following() const { return following_; }
    bool Stopped() const { return stopped_; }

private:
    void End();
    void LeaveHost();

    // The host's destructor ends this routine, so the reference stays valid; the host may be dead, though.
    RoutineHost& host_;
    std::coroutine_handle<> outermost_, next_;
    RunningRoutine *preceding_ = nullptr, *following_ = nullptr;
    bool running_ = false, stopped_ = false;
};

bool RunningRoutine::EndIfLeftAlone() {
    bool isAlone = !host_.Alive();
    for (std::coroutine_handle<> frame = next_; frame && !isAlone;) {
        const detail::RoutinePromise& promise = Routine::Handle::from_address(frame.address()).promise();
        isAlone = promise.self.WasSet() && !promise.self;
        frame = promise.parent;
    }
    if (isAlone) End();
    return isAlone;
}

void RunningRoutine::Resume() {
    if (running_ || EndIfLeftAlone()) return;
    RunningRoutine* outer = std::exchange(current, this);
    running_ = true;
    // A coroutine pauses for one of three reasons: it waits for another routine or has ended (next_ is set), it waits
    // for the engine (the wait's number has changed), or it was stopped.
    while (next_ && !stopped_) {
        std::coroutine_handle<> frame = std::exchange(next_, nullptr);
        std::uint32_t before = wait;
        frame.resume();
        if (!next_ && wait != before) {
            next_ = frame;
            break;
        }
    }
    running_ = false;
    current = outer;
    if (stopped_ || outermost_.done()) End();
}

void RunningRoutine::End() {
    if (!Alive()) return;
    auto outermost = Routine::Handle::from_address(outermost_.address());
    std::exception_ptr error = stopped_ ? nullptr : outermost.promise().error;
    LeaveHost();
    Bury(*this);
    outermost.destroy();
    if (error) LogError("Routine", error);
}

void RunningRoutine::LeaveHost() {
    if (preceding_)
        preceding_->following_ = following_;
    else
        host_.firstRoutine_ = following_;
    if (following_) following_->preceding_ = preceding_;
}

namespace {

struct ConditionWait {
    std::function<bool()> condition;
    detail::Waiter waiter;
};

struct Waits {
    std::vector<detail::Waiter> nextFrame, endOfFrame, answered;
    TimedWaits scaled, unscaled;
    std::vector<ConditionWait> conditions;
};
Waits waits;

std::mutex postedMutex;
std::vector<std::function<void()>> posted;

// Resumes those that wait now; new waits are left for the next call. Keeps its memory between frames.
void ResumeAll(std::vector<detail::Waiter>& waiting) {
    static std::vector<detail::Waiter> room;
    std::vector<detail::Waiter> now = std::exchange(room, {});
    now.swap(waiting);
    for (const detail::Waiter& waiter : now) waiter.Resume();
    now.clear();
    room = std::move(now);
}

// One answer often leads to another: a screen waits for its template, which waits for its bundle.
void ResumeAnswered() {
    while (!waits.answered.empty()) ResumeAll(waits.answered);
}

void ResumeWhereTrue() {
    // A condition may start more waits; they are tested from the next frame on.
    std::vector<ConditionWait> now = std::exchange(waits.conditions, {});
    std::erase_if(now, [](ConditionWait& each) {
        // The condition may use an object that is gone.
        if (!each.waiter.Waiting() || each.waiter.routine->EndIfLeftAlone()) return true;
        bool isMet = false;
        if (!Guarded("Condition of a routine", [&] { isMet = each.condition(); })) {
            StopRoutine(each.waiter.routine);
            return true;
        }
        if (isMet) each.waiter.Resume();
        return isMet;
    });
    now.insert(now.end(), std::make_move_iterator(waits.conditions.begin()),
               std::make_move_iterator(waits.conditions.end()));
    waits.conditions = std::move(now);
}

}

namespace detail {

bool Waiter::Waiting() const {
    RunningRoutine* running = routine.Get();
    return running && running->wait == wait;
}
void Waiter::Resume() const {
    if (Waiting()) routine->Resume();
}
Waiter WaitHere() { return {Ref<RunningRoutine>(RunningRoutine::current), ++RunningRoutine::current->wait}; }
void ResumeSoon(Waiter waiter) { waits.answered.push_back(waiter); }
void WaitForNextFrame(Waiter waiter) { waits.nextFrame.push_back(waiter); }
void WaitForEndOfFrame(Waiter waiter) { waits.endOfFrame.push_back(waiter); }
void WaitForTime(std::int64_t due, bool scaled, Waiter waiter) {
    (scaled ? waits.scaled : waits.unscaled).Add(due, waiter);
}
void WaitForCondition(std::function<bool()> condition, Waiter waiter) {
    waits.conditions.push_back({std::move(condition), waiter});
}
bool CurrentRoutineStopped() { return RunningRoutine::current->Stopped(); }
void ContinueWith(std::coroutine_handle<> next) { RunningRoutine::current->SetNext(next); }

// Coroutine frames are short-lived and come in few sizes, so their memory is kept for the next one of that size.
namespace {
constexpr std::size_t SizeStep = 64, SizeClasses = 32;
struct FreeFrame {
    FreeFrame* next;
};
constinit FreeFrame* freeFrames[SizeClasses] = {};
}

void* RoutinePromise::operator new(std::size_t size) {
    std::size_t sizeClass = (size + SizeStep - 1) / SizeStep;
    if (sizeClass >= SizeClasses) return ::operator new(size);
    if (FreeFrame* frame = freeFrames[sizeClass]) {
        freeFrames[sizeClass] = frame->next;
        return frame;
    }
    const std::size_t room = sizeClass * SizeStep;
    return ::operator new(room);
}

void RoutinePromise::operator delete(void* frame, std::size_t size) {
    std::size_t sizeClass = (size + SizeStep - 1) / SizeStep;
#if defined(__has_feature)
#if __has_feature(address_sanitizer)
    sizeClass = SizeClasses; // frees the memory at once, so that the sanitizer notices late uses
#endif
#endif
    if (sizeClass >= SizeClasses) return ::operator delete(frame);
    freeFrames[sizeClass] = new (frame) FreeFrame{freeFrames[sizeClass]};
}

}

RoutineHost::~RoutineHost() { StopAllRoutines(); }

Ref<RunningRoutine> RoutineHost::StartRoutine(Routine routine) {
    if (!Alive() || !CanRunRoutines()) {
        LogWarning("A routine was started on an object that is switched off or gone: it does not run");
        return nullptr;
    }
    Routine::Handle handle = routine.Release();
    if (!handle) return nullptr;
    Ref<RunningRoutine> running(new RunningRoutine(*this, handle));
    running->Resume();
    return running;
}

void RoutineHost::StopAllRoutines() {
    for (RunningRoutine *each = firstRoutine_, *next; each; each = next) {
        next = each->Following();
        each->Stop();
    }
}

void StopRoutine(Ref<RunningRoutine> routine) {
    if (routine) routine->Stop();
}

void Seconds::await_suspend(std::coroutine_handle<>) {
    const std::int64_t due = Time().Now() + Nanoseconds(seconds);
    detail::WaitForTime(due, true, detail::WaitHere());
}
void RealSeconds::await_suspend(std::coroutine_handle<>) {
    const std::int64_t due = Time().UnscaledNow() + Nanoseconds(seconds);
    detail::WaitForTime(due, false, detail::WaitHere());
}

void Post(std::function<void()> action) {
    std::scoped_lock lock(postedMutex);
    posted.push_back(std::move(action));
}

void RunPosted() {
    std::vector<std::function<void()>> now;
    {
        std::scoped_lock lock(postedMutex);
        now.swap(posted);
    }
    for (const auto& action : now) Guarded("Hand-over to the main thread", action);
    ResumeAnswered();
}

void ResumeRoutines() {
    ResumeAll(waits.nextFrame);
    waits.scaled.Wake(Time().Now());
    waits.unscaled.Wake(Time().UnscaledNow());
    ResumeWhereTrue();
    ResumeAnswered();
}

void ResumeAtEndOfFrame() { ResumeAll(waits.endOfFrame); }

void DropAllRoutines() {
    waits = {};
    std::scoped_lock lock(postedMutex);
    posted.clear();
}

}
