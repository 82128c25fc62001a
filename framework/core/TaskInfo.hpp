#pragma once
#include <cstdint>
#include <string>

namespace GameFramework {

enum class TaskStatus : std::uint8_t { Todo, Doing, Done };
// What an agent returns when asked to start a task.
enum class StartTaskStatus : std::uint8_t { Done, CanResume, HasToWait, UnknownError };

// What a pool reports about a task.
struct TaskInfo {
    int SerialId = 0;
    int Priority = 0;
    TaskStatus Status = TaskStatus::Todo;
    std::string Description;
};

}
