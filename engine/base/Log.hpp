#pragma once
#include "engine/base/Callback.hpp"
#include <exception>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The plain log of the engine; the framework's tagged log writes through it. Callable from every thread.
enum class LogKind { Error, Assert, Warning, Log, Exception };

void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);
// The border where an error ends: names the place and writes the error's text.
void LogError(std::string_view place, std::exception_ptr error);
void WriteLog(LogKind kind, std::string_view text);

// What the error says.
std::string Describe(std::exception_ptr error);

struct LogLine {
    LogKind kind;
    std::string text, trace;
};
// Called on the thread that logs. Answers a token for RemoveLogListener.
Token AddLogListener(std::function<void(const LogLine&)> listener);
void RemoveLogListener(Token token);

// The whole log goes to these files, too: at their end.
void SetLogFiles(const std::vector<std::string>& paths);
// The terminal shows warnings and errors, unless somebody wants to see more or nothing.
enum class ConsoleLog { Nothing, Faults, Everything };
void SetConsoleLog(ConsoleLog shown);

bool IsMainThread();

}
