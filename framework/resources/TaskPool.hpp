#pragma once
#include "framework/core/GameFramework.hpp"
#include "framework/core/TaskInfo.hpp"

namespace GameFramework {

// A task for a TaskPool. It sets Done once it has ended, successfully or not.
class TaskBase : public Counted {
public:
    explicit TaskBase(int serialId, int priority) : SerialId(serialId), Priority(priority) {}

    const int SerialId;
    int Priority; // higher ones start first
    bool Done = false;

    virtual std::string Description() const = 0;
    // HasToWait leaves the task in the queue and lets the next one try.
    virtual StartTaskStatus Start() = 0;
    virtual void Update(float realElapseSeconds) = 0;
    // Ends the task and reports the error.
    virtual void Fail(const std::string& error) = 0;
    // Ends the task without reporting anything.
    virtual void Cancel() = 0;
};

// Runs up to Capacity tasks at a time, by priority and then in order of arrival.
class TaskPool {
public:
    explicit TaskPool(int capacity) : Capacity(capacity) {}

    int Capacity;
    // No tasks start, and timeouts stand still.
    bool Paused = false;

    void AddTask(Own<TaskBase> task);
    // Also removes a running task. Nobody is told that it has ended.
    bool RemoveTask(int serialId);
    void RemoveAllTasks();
    // Only for a waiting task. It goes behind the others with the same priority.
    void ChangeTaskPriority(int serialId, int priority);
    Own<TaskBase> Find(int serialId) const;
    // Running tasks first.
    std::vector<TaskInfo> GetAllTaskInfos() const;
    const std::vector<Own<TaskBase>>& Working() const { return working_; }
    int WaitingTaskCount() const { return static_cast<int>(waiting_.size()); }

    void Update(float realElapseSeconds);

private:
    std::vector<Own<TaskBase>> working_, waiting_;
};

}
