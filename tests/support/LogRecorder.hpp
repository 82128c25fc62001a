#pragma once
#include "engine/base/Log.hpp"
#include <mutex>

// Records what is logged while it exists.
struct LogRecorder {
    mutable std::mutex mutex; // background threads log, too
    std::vector<engine::LogLine> lines;
    engine::Token token = engine::AddLogListener([this](const engine::LogLine& line) {
        std::scoped_lock lock(mutex);
        lines.push_back(line);
    });
    ~LogRecorder() { engine::RemoveLogListener(token); }

    bool Has(std::string_view text) const {
        std::scoped_lock lock(mutex);
        for (const engine::LogLine& line : lines)
            if (line.text.find(text) != std::string::npos) return true;
        return false;
    }
};
