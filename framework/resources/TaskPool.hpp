#pragma once
#include "framework/core/GameFramework.hpp"
#include "framework/core/TaskInfo.hpp"

namespace GameFramework {

// Something that a TaskPool runs. It sets Done when it has ended, well or not.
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
    // Ends it and tells why.
    virtual void Fail(const std::string& error) = 0;
    // Ends it without a word.
    virtual void Cancel() = 0;
};

// Runs tasks, this many at a time, in the order of their priority and then of their arrival.
class TaskPool {
public:
    explicit TaskPool(int capacity) : Capacity(capacity) {}

    int Capacity;
    // No task starts, and no time-out goes on.
    bool Paused = false;

    void AddTask(Own<TaskBase> task);
    // Also a running one; nobody hears of its end.
    bool RemoveTask(int serialId);
    void RemoveAllTasks();
    // Of a waiting task; it goes behind those that have this priority.
    void ChangeTaskPriority(int serialId, int priority);
    Own<TaskBase> Find(int serialId) const;
    // Running ones first.
    std::vector<TaskInfo> GetAllTaskInfos() const;
    const std::vector<Own<TaskBase>>& Working() const { return working_; }
    int WaitingTaskCount() const { return static_cast<int>(waiting_.size()); }

    void Update(float realElapseSeconds);

private:
    std::vector<Own<TaskBase>> working_, waiting_;
};

}
