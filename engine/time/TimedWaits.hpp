#pragma once
#include "engine/time/Routine.hpp"
#include <queue>

namespace engine {

// Lets routines wait for moments of a clock, whose owner wakes them. A game whose rules run in their own steps counts
// time like this:
//
//     co_await waits.Until(now + 5);
//     waits.Wake(++now);
class TimedWaits {
public:
    struct Moment : detail::Wait {
        Moment(TimedWaits& waits, std::int64_t due) : waits(waits), due(due) {}
        void await_suspend(std::coroutine_handle<>) { waits.Add(due, detail::WaitHere()); }
        TimedWaits& waits;
        std::int64_t due;
    };
    Moment Until(std::int64_t due) { return {*this, due}; }
    void Add(std::int64_t due, detail::Waiter waiter) { timed_.push({due, ++order_, waiter}); }

    // The earliest first; of equal ones, the one that began to wait first.
    void Wake(std::int64_t now) {
        // New waits are left for the next call; otherwise a routine that keeps waiting for 0 s would never end.
        const std::uint64_t newest = order_;
        while (!timed_.empty() && timed_.top().due <= now && timed_.top().order <= newest) {
            detail::Waiter waiter = timed_.top().waiter;
            timed_.pop();
            waiter.Resume();
        }
    }

private:
    struct Timed {
        std::int64_t due;
        std::uint64_t order;
        detail::Waiter waiter;
        // The queue returns the largest first.
        friend bool operator<(const Timed& a, const Timed& b) {
            return a.due != b.due ? a.due > b.due : a.order > b.order;
        }
    };
    std::priority_queue<Timed> timed_;
    std::uint64_t order_ = 0;
};

}
