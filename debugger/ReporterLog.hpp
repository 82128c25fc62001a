#pragma once
#include "engine/base/Log.hpp"
#include <deque>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <unordered_set>
#include <vector>

namespace GameFramework {

// What the program has logged, with the time when each message was taken in. It is cleared when it takes more memory
// than MaxSize.
class ReporterLog {
public:
    enum Kind { Plain, Warning, Error };
    struct Sample {
        float time = 0, memory = 0, fps = 0; // memory: of the program, in MB
        std::string scene;
    };
    struct Message {
        engine::LogKind logType;
        const std::string *condition, *stacktrace;
        Sample sample;
        int count = 1; // in the first of several equal ones: how many there are
        Kind Group() const;
    };
    static constexpr double MaxSize = 20; // MB

    ReporterLog();
    ~ReporterLog();
    ReporterLog(const ReporterLog&) = delete;

    // Takes in what any thread has logged since the last call.
    void TakeWaiting(const Sample& now, const std::function<void(Message& message, bool isNew)>& added);
    void ClearLogs();

    const std::deque<Message>& All() const { return logs_; }
    const std::vector<Message*>& Collapsed() const { return collapsed_; }
    const int* Counts(bool collapsed) const { return collapsed ? collapsedCounts_ : counts_; }
    // Throws Error.
    void SaveLogsToFile(const std::string& path) const;
    int cleared = 0; // how often the log was cleared, which invalidates pointers to messages

private:
    static constexpr std::size_t MaxBytes = static_cast<std::size_t>(MaxSize * 1024 * 1024);
    void Wait(const engine::LogLine& line);
    const std::string* Keep(const std::string& text);

    std::mutex mutex_;
    std::deque<engine::LogLine> waiting_;
    std::size_t waitingBytes_ = 0, bytes_ = 0;

    std::unordered_set<std::string> texts_;
    std::deque<Message> logs_;
    std::vector<Message*> collapsed_;
    std::map<std::pair<const std::string*, const std::string*>, Message*> firstOf_;
    int counts_[3] = {}, collapsedCounts_[3] = {};
    engine::Token listener_;
};

}
