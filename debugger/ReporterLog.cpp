#include "debugger/ReporterLog.hpp"
#include "engine/data/Files.hpp"

namespace GameFramework {
namespace {

std::size_t SizeOf(const engine::LogLine& line) { return sizeof line + line.text.size() + line.trace.size(); }

}

ReporterLog::Kind ReporterLog::Message::Group() const {
    if (logType == engine::LogKind::Log) return Plain;
    return logType == engine::LogKind::Warning ? Warning : Error;
}

ReporterLog::ReporterLog() : listener_(engine::AddLogListener([this](const engine::LogLine& line) { Wait(line); })) {}
ReporterLog::~ReporterLog() { engine::RemoveLogListener(listener_); }

// Maybe nobody ever opens the log, so the oldest lines are dropped when there are too many.
void ReporterLog::Wait(const engine::LogLine& line) {
    std::scoped_lock lock(mutex_);
    waiting_.push_back(line);
    waitingBytes_ += SizeOf(line);
    while (waitingBytes_ > MaxBytes) {
        waitingBytes_ -= SizeOf(waiting_.front());
        waiting_.pop_front();
    }
}

const std::string* ReporterLog::Keep(const std::string& text) {
    auto [kept, isNew] = texts_.insert(text);
    if (isNew) bytes_ += sizeof text + text.size();
    return &*kept;
}

void ReporterLog::TakeWaiting(const Sample& now, const std::function<void(Message&, bool)>& added) {
    std::deque<engine::LogLine> lines;
    {
        std::scoped_lock lock(mutex_);
        lines.swap(waiting_);
        waitingBytes_ = 0;
    }
    for (const engine::LogLine& line : lines) {
        const std::string *condition = Keep(line.text), *trace = Keep(line.trace);
        bytes_ += sizeof(Message);
        if (bytes_ > MaxBytes) {
            ClearLogs();
            engine::Log("Memory Usage Reach20 mb So It is Cleared");
            continue;
        }
        Message& message = logs_.emplace_back(Message{line.kind, condition, trace, now});
        ++counts_[message.Group()];
        auto [first, isNew] = firstOf_.try_emplace({condition, trace}, &message);
        if (isNew) {
            collapsed_.push_back(&message);
            ++collapsedCounts_[message.Group()];
        } else {
            ++first->second->count;
        }
        added(message, isNew);
    }
}

void ReporterLog::ClearLogs() {
    logs_.clear();
    collapsed_.clear();
    firstOf_.clear();
    texts_.clear();
    for (int kind = 0; kind < 3; ++kind) counts_[kind] = collapsedCounts_[kind] = 0;
    bytes_ = 0;
    ++cleared;
}

void ReporterLog::SaveLogsToFile(const std::string& path) const {
    constexpr const char* names[] = {"Error", "Assert", "Warning", "Log", "Exception"};
    std::string text;
    for (const Message& message : logs_)
        text.append(names[static_cast<int>(message.logType)]) +=
            "\n" + *message.condition + "\n" + *message.stacktrace + "\n";
    engine::WriteFile(path, text);
}

}
