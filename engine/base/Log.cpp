#include "engine/base/Log.hpp"
#include <cstdio>
#include <fstream>
#include <mutex>
#include <thread>

namespace engine {
namespace {

const std::thread::id mainThread = std::this_thread::get_id();

struct Listener {
    Token token;
    std::function<void(const LogLine&)> call;
};

struct LogState {
    std::recursive_mutex mutex;
    std::vector<Listener> listeners;
    std::vector<std::ofstream> files;
    ConsoleLog console = ConsoleLog::Faults;
    Token lastToken = 0;
};
LogState& State() {
    static LogState& state = *new LogState;
    return state;
}

constexpr const char* Prefix(LogKind kind) {
    switch (kind) {
    case LogKind::Warning: return "warning: ";
    case LogKind::Log: return "";
    default: return "error: ";
    }
}

}

void WriteLog(LogKind kind, std::string_view text) {
    LogState& state = State();
    std::scoped_lock lock(state.mutex);
    std::string line = Prefix(kind);
    line.append(text) += '\n';
    if (state.console == ConsoleLog::Everything || (state.console == ConsoleLog::Faults && kind != LogKind::Log))
        std::fwrite(line.data(), 1, line.size(), stdout);
    for (std::ofstream& file : state.files) file << line << std::flush;
    if (state.listeners.empty()) return;
    LogLine entry{kind, std::string(text), {}};
    auto listeners = state.listeners;
    for (const Listener& listener : listeners) listener.call(entry);
}

void Log(std::string_view text) { WriteLog(LogKind::Log, text); }
void LogWarning(std::string_view text) { WriteLog(LogKind::Warning, text); }
void LogError(std::string_view text) { WriteLog(LogKind::Error, text); }
void LogError(std::string_view place, std::exception_ptr error) {
    WriteLog(LogKind::Exception, std::string(place) + ": " + Describe(error));
}

std::string Describe(std::exception_ptr error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& e) {
        return e.what();
    } catch (...) {
        return "unknown error";
    }
}

Token AddLogListener(std::function<void(const LogLine&)> listener) {
    LogState& state = State();
    std::scoped_lock lock(state.mutex);
    state.listeners.push_back({++state.lastToken, std::move(listener)});
    return state.lastToken;
}

void RemoveLogListener(Token token) {
    LogState& state = State();
    std::scoped_lock lock(state.mutex);
    std::erase_if(state.listeners, [&](const Listener& each) { return each.token == token; });
}

void SetLogFiles(const std::vector<std::string>& paths) {
    LogState& state = State();
    std::scoped_lock lock(state.mutex);
    state.files.clear();
    for (const std::string& path : paths) state.files.emplace_back(path, std::ios::app);
}

void SetConsoleLog(ConsoleLog shown) {
    std::scoped_lock lock(State().mutex);
    State().console = shown;
}

bool IsMainThread() { return std::this_thread::get_id() == mainThread; }

}
