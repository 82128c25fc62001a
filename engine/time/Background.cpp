#include "engine/time/Background.hpp"
#include "engine/base/Guarded.hpp"
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace engine {
namespace {

void Do(const std::function<void()>& work) { Guarded("Work in the background", work); }

// The threads live as long as the program.
class Workers {
public:
    void Add(std::function<void()> work) {
        {
            std::scoped_lock lock(mutex_);
            if (threads_ == 0) Start();
            waiting_.push_back(std::move(work));
            ++unfinished_;
        }
        changed_.notify_one();
    }
    void Finish() {
        std::unique_lock lock(mutex_);
        finished_.wait(lock, [&] { return unfinished_ == 0; });
    }

private:
    void Start() {
        threads_ = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < threads_; ++i) std::thread([this] { Work(); }).detach();
    }
    void Work() {
        std::unique_lock lock(mutex_);
        while (true) {
            changed_.wait(lock, [&] { return !waiting_.empty(); });
            auto work = std::move(waiting_.front());
            waiting_.pop_front();
            lock.unlock();
            Do(work);
            work = nullptr;
            lock.lock();
            if (--unfinished_ == 0) finished_.notify_all();
        }
    }

    std::mutex mutex_;
    std::condition_variable changed_, finished_;
    std::deque<std::function<void()>> waiting_;
    std::size_t unfinished_ = 0;
    unsigned threads_ = 0;
};

Workers& TheWorkers() {
    static Workers& workers = *new Workers;
    return workers;
}
bool useThreads = true;

}

void SetBackgroundThreads(bool on) { useThreads = on; }
bool HasBackgroundThreads() { return useThreads; }

void RunInBackground(std::function<void()> work) {
    if (useThreads) return TheWorkers().Add(std::move(work));
    Do(work);
}

void FinishBackground() { TheWorkers().Finish(); }

}
