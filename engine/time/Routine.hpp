#pragma once
#include "engine/base/Callback.hpp"
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

namespace engine {

// Routines are functions that can wait in the middle and go on in a later frame.
//
//     Routine Door::Open() {
//         sound->Play();
//         co_await Seconds(0.5);
//         co_await Until([this] { return !blocked_; });
//         co_await SlideAway();                    // another routine, whose exceptions arrive here
//     }
//     Ref<RunningRoutine> opening = StartRoutine(door->Open());          // inside a component, which is its host
//
// StartRoutine runs the first part at once, up to the first wait. A routine ends silently when its host is destroyed or
// the host's object is switched off, and when the object it is a member of is gone; a Counted object is kept alive
// instead. If an exception leaves the routine, it is logged. Parameters are taken by value, since the caller goes on.
// Free functions and members of engine objects can be routines, lambdas can't.
class Routine;
class RunningRoutine;

namespace detail {

// An entry in a list of waiting routines. Resume does nothing if the routine has ended or now waits for something else.
struct Waiter {
    Ref<RunningRoutine> routine;
    std::uint32_t wait = 0;
    bool Waiting() const;
    void Resume() const;
};
Waiter WaitHere();
void ResumeSoon(Waiter);
void WaitForNextFrame(Waiter);
void WaitForEndOfFrame(Waiter);
void WaitForTime(std::int64_t due, bool scaled, Waiter);
void WaitForCondition(std::function<bool()> condition, Waiter);
bool CurrentRoutineStopped();
void ContinueWith(std::coroutine_handle<>);

struct RoutinePromise {
    RoutinePromise() = default;
    // The compiler passes the object that the routine is a member of.
    template<class Self, class... Args>
        requires std::is_convertible_v<std::remove_cvref_t<Self>*, Object*>
    explicit RoutinePromise(Self& self, Args&...) : self(&self) {
        if constexpr (std::is_convertible_v<std::remove_cvref_t<Self>*, Counted*>) keptAlive = Own<Counted>(&self);
    }
    template<class First, class... Args>
        requires(!std::is_convertible_v<std::remove_cvref_t<First>*, Object*>)
    explicit RoutinePromise(First&, Args&...) {}

    struct Finish {
        bool await_ready() noexcept { return false; }
        template<class Promise>
        void await_suspend(std::coroutine_handle<Promise> self) noexcept {
            ContinueWith(self.promise().parent);
        }
        void await_resume() noexcept {}
    };
    // Every wait goes through here, so a stopped routine doesn't go on even if its answer is ready.
    template<class Wait>
    struct Gate {
        Wait wait;
        bool await_ready() { return !CurrentRoutineStopped() && wait.await_ready(); }
        template<class Promise>
        void await_suspend(std::coroutine_handle<Promise> self) {
            if (!CurrentRoutineStopped()) wait.await_suspend(self);
        }
        decltype(auto) await_resume() { return wait.await_resume(); }
    };

    std::suspend_always initial_suspend() noexcept { return {}; }
    Finish final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }
    template<class Wait>
    auto await_transform(Wait&& wait) {
        return Gate<std::remove_cvref_t<Wait>>{std::forward<Wait>(wait)};
    }
    static void* operator new(std::size_t size);
    static void operator delete(void* frame, std::size_t size);

    std::coroutine_handle<> parent;
    std::exception_ptr error;
    Ref<Object> self;
    Own<Counted> keptAlive;
};

}

class [[nodiscard]] Routine {
public:
    struct promise_type : detail::RoutinePromise {
        using RoutinePromise::RoutinePromise;
        promise_type() = default;
        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Routine() {
        if (handle_) handle_.destroy();
    }
    Handle Release() { return std::exchange(handle_, {}); }

    // For waiting for another routine, which then runs as part of this one.
    bool await_ready() const { return !handle_; }
    void await_suspend(std::coroutine_handle<> parent) {
        handle_.promise().parent = parent;
        detail::ContinueWith(handle_);
    }
    void await_resume() {
        if (handle_ && handle_.promise().error) std::rethrow_exception(handle_.promise().error);
    }

private:
    explicit Routine(Handle handle) : handle_(handle) {}
    Handle handle_;
};

// What routines are started on, usually a component.
class RoutineHost : public Object {
public:
    ~RoutineHost() override;
    // If the host is gone or its object is switched off, this only logs a warning and returns null.
    Ref<RunningRoutine> StartRoutine(Routine routine);
    void StopAllRoutines();

protected:
    virtual bool CanRunRoutines() const { return true; }

private:
    friend class RunningRoutine;
    RunningRoutine* firstRoutine_ = nullptr;
};

// A routine can stop itself, too: it then ends at its next wait. Does nothing if the routine has ended.
void StopRoutine(Ref<RunningRoutine> routine);

namespace detail {
struct Wait {
    bool await_ready() const { return false; }
    void await_resume() const {}
};
}

struct NextFrame : detail::Wait {
    void await_suspend(std::coroutine_handle<>) { detail::WaitForNextFrame(detail::WaitHere()); }
};
// After layout and drawing.
struct EndOfFrame : detail::Wait {
    void await_suspend(std::coroutine_handle<>) { detail::WaitForEndOfFrame(detail::WaitHere()); }
};
// Game time, which stands still in a pause. Waits at least until the frame's next step for routines; infinity waits
// forever.
struct Seconds : detail::Wait {
    double seconds;
    explicit Seconds(double seconds) : seconds(seconds) {}
    void await_suspend(std::coroutine_handle<>);
};
// Keeps running while the time scale is 0.
struct RealSeconds : detail::Wait {
    double seconds;
    explicit RealSeconds(double seconds) : seconds(seconds) {}
    void await_suspend(std::coroutine_handle<>);
};
// Tests the condition at once, then once per frame.
struct Until {
    std::function<bool()> condition;
    explicit Until(std::function<bool()> condition) : condition(std::move(condition)) {}
    bool await_ready() const { return condition(); }
    void await_suspend(std::coroutine_handle<>) {
        detail::WaitForCondition(std::move(condition), detail::WaitHere());
    }
    void await_resume() const {}
};

// Runs the action at the start of the next frame, before input. Callable from any thread, and the only way back to the
// main thread.
void Post(std::function<void()> action);

// An answer that arrives later: a value or an error. Copies share it, and several routines may wait for it. They go on
// after the posted actions or after the routines of a frame, whichever comes next. If the answer is already there, a
// routine goes on at once.
//
//     Result<std::string> text = Download(address);
//     std::string page = co_await text;
template<class T>
class Result {
public:
    // Only the first answer counts.
    void Complete(T value) {
        if (Done()) return;
        state_->value = std::move(value);
        WakeWaiting();
    }
    void Fail(std::exception_ptr error) {
        if (Done()) return;
        state_->error = error;
        WakeWaiting();
    }
    void Fail(const std::string& why) { Fail(std::make_exception_ptr(Error(why))); }

    bool Done() const { return state_->value.has_value() || state_->error; }
    bool Failed() const { return state_->error != nullptr; }
    // Throws the error if there is one.
    const T& Get() const {
        if (state_->error) std::rethrow_exception(state_->error);
        return state_->value.value();
    }

    bool await_ready() const { return Done(); }
    void await_suspend(std::coroutine_handle<>) { state_->waiting.push_back(detail::WaitHere()); }
    T await_resume() const { return Get(); }

private:
    struct State {
        std::optional<T> value;
        std::exception_ptr error;
        std::vector<detail::Waiter> waiting;
    };
    void WakeWaiting() {
        for (const detail::Waiter& waiter : std::exchange(state_->waiting, {})) detail::ResumeSoon(waiter);
    }
    std::shared_ptr<State> state_ = std::make_shared<State>();
};

// The steps of a frame that belong to routines. Only the frame calls them.
void RunPosted();
void ResumeRoutines();
void ResumeAtEndOfFrame();
// No waiting routine goes on, and posted actions are dropped: for the end of the program and for tests.
void DropAllRoutines();

}

// Rejects what would dangle once the caller goes on: string views, and references other than to the engine object that
// the routine is a member of (which rules out lambdas).
template<class... Args>
struct std::coroutine_traits<engine::Routine, Args...> {
    using promise_type = engine::Routine::promise_type;

    template<class Arg>
    static constexpr bool Stays = !std::is_reference_v<Arg> && !std::is_same_v<std::remove_cv_t<Arg>, std::string_view>;
    template<class First, class... Rest>
    static constexpr bool AllStay() {
        constexpr bool isSelf = std::is_convertible_v<std::remove_reference_t<First>*, const engine::Object*>;
        return (isSelf || Stays<First>) && (Stays<Rest> && ...);
    }
    static_assert([] {
        if constexpr (sizeof...(Args) == 0)
            return true;
        else
            return AllStay<Args...>();
    }(), "A routine is a free function or a member of an engine object and takes its parameters by value");
};
