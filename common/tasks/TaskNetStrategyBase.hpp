#pragma once
#include "common/tasks/TaskData.hpp"

namespace CommonGameModule::Task {

class ChildTaskActivity;

// What happens in a list of tasks, from InitStrategy to Release. This part lets its tasks follow the statistics.
class TaskNetStrategyBase : public Counted {
public:
    void InitStrategy(Ref<ChildTaskActivity> list, std::shared_ptr<ChildTaskData> listData);
    virtual void Release();
    // Each second.
    virtual void OnDateTick(const Values& args = {}) = 0;
    void SendList() const;

protected:
    virtual void Activate() = 0;
    virtual void SetProgress(TaskItemData& task, std::size_t condition, std::int64_t value) = 0;
    // For the tasks that are there now, in place of those before.
    void RegisterStatisticListeners();
    void RemoveStatisticListeners();

    std::shared_ptr<ChildTaskData> data;
    Ref<ChildTaskActivity> activity;

private:
    void OnStatisticChanged(const Values& args);

    std::vector<std::string> messKeyList_; // what it listens to
};

}
