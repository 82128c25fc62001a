#pragma once
#include "engine/base/Callback.hpp"
#include <exception>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The engine's plain log; the framework's tagged log writes through it. Callable from any thread.
enum class LogKind { Error, Assert, Warning, Log, Exception };

void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);
// For where an exception is caught: logs the place and the exception's message.
void LogError(std::string_view place, std::exception_ptr error);
void WriteLog(LogKind kind, std::string_view text);

// The exception's message.
std::string Describe(std::exception_ptr error);

struct LogLine {
    LogKind kind;
    std::string text, trace;
};
// Called on the thread that logs. Returns a token for RemoveLogListener.
Token AddLogListener(std::function<void(const LogLine&)> listener);
void RemoveLogListener(Token token);

// The whole log is also appended to these files.
void SetLogFiles(const std::vector<std::string>& paths);
// The terminal shows warnings and errors, unless it is set to show everything or nothing.
enum class ConsoleLog { Nothing, Faults, Everything };
void SetConsoleLog(ConsoleLog shown);

bool IsMainThread();

}
