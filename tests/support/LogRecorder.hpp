#pragma once
#include "engine/base/Log.hpp"

// Keeps what is logged while it lives.
struct LogRecorder {
    std::vector<engine::LogLine> lines;
    engine::Token token = engine::AddLogListener([this](const engine::LogLine& line) { lines.push_back(line); });
    ~LogRecorder() { engine::RemoveLogListener(token); }

    bool Has(std::string_view text) const {
        for (const engine::LogLine& line : lines)
            if (line.text.find(text) != std::string::npos) return true;
        return false;
    }
};
