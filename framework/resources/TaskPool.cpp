#include "framework/resources/TaskPool.hpp"
#include "engine/base/Log.hpp"

namespace GameFramework {
namespace {

using Tasks = std::vector<Own<TaskBase>>;

Tasks::const_iterator FindIn(const Tasks& tasks, int serialId) {
    return std::find_if(tasks.begin(), tasks.end(), [&](const auto& task) { return task->SerialId == serialId; });
}

// An exception in a handler ends only its own task.
StartTaskStatus Guard(TaskBase& task, const std::function<StartTaskStatus()>& step) {
    try {
        return step();
    } catch (...) {
        std::exception_ptr error = std::current_exception();
        LogError(task.Description(), error);
        if (!task.Done) Guard(task, [&] { return task.Fail(Describe(error)), StartTaskStatus::UnknownError; });
        return StartTaskStatus::UnknownError;
    }
}

}

void TaskPool::AddTask(Own<TaskBase> task) {
    auto behind = std::find_if(waiting_.begin(), waiting_.end(),
                               [&](const auto& each) { return each->Priority < task->Priority; });
    waiting_.insert(behind, std::move(task));
}

Own<TaskBase> TaskPool::Find(int serialId) const {
    for (const Tasks* tasks : {&working_, &waiting_})
        if (auto found = FindIn(*tasks, serialId); found != tasks->end()) return *found;
    return nullptr;
}

bool TaskPool::RemoveTask(int serialId) {
    Own<TaskBase> task = Find(serialId);
    if (!task) return false;
    std::erase(waiting_, task);
    if (std::erase(working_, task) > 0) task->Cancel();
    return true;
}

void TaskPool::RemoveAllTasks() {
    waiting_.clear();
    for (const Own<TaskBase>& task : std::exchange(working_, {})) task->Cancel();
}

void TaskPool::ChangeTaskPriority(int serialId, int priority) {
    auto found = FindIn(waiting_, serialId);
    if (found == waiting_.end() || (*found)->Priority == priority) return;
    Own<TaskBase> task = *found;
    waiting_.erase(found);
    task->Priority = priority;
    AddTask(task);
}

std::vector<TaskInfo> TaskPool::GetAllTaskInfos() const {
    std::vector<TaskInfo> infos;
    for (const Own<TaskBase>& task : working_)
        infos.push_back(
            {task->SerialId, task->Priority, task->Done ? TaskStatus::Done : TaskStatus::Doing, task->Description()});
    for (const Own<TaskBase>& task : waiting_)
        infos.push_back({task->SerialId, task->Priority, TaskStatus::Todo, task->Description()});
    return infos;
}

// Tasks may change the pool, so the loops use copies and check that each task still belongs to it.
void TaskPool::Update(float realElapseSeconds) {
    if (Paused) return;
    for (const Own<TaskBase>& task : Tasks(working_))
        if (!task->Done && FindIn(working_, task->SerialId) != working_.end())
            Guard(*task, [&] { return task->Update(realElapseSeconds), StartTaskStatus::CanResume; });
    std::erase_if(working_, [](const auto& task) { return task->Done; });

    for (const Own<TaskBase>& task : Tasks(waiting_)) {
        if (static_cast<int>(working_.size()) >= Capacity) break;
        if (FindIn(waiting_, task->SerialId) == waiting_.end()) continue;
        StartTaskStatus status = Guard(*task, [&] { return task->Start(); });
        if (status == StartTaskStatus::HasToWait) continue;
        // A handler may have removed the task while it was starting.
        bool stays = std::erase(waiting_, task) > 0;
        if (status != StartTaskStatus::CanResume) continue;
        if (stays)
            working_.push_back(task);
        else
            task->Cancel();
    }
}

}
