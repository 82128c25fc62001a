#pragma once
#include "common/tasks/TaskData.hpp"

namespace CommonGameModule::Task {

class ChildTaskActivity;

// Runs a list of tasks, from InitStrategy to Release. This base class updates the tasks as the statistics change;
// ChildTaskActivity explains the operations.
class TaskNetStrategyBase : public Counted {
public:
    void InitStrategy(Ref<ChildTaskActivity> list, std::shared_ptr<ChildTaskData> listData);
    virtual void Release();
    // Called before the list is saved.
    virtual void Save() {}
    // Called every second.
    virtual void OnDateTick(const Values& args = {}) {}
    virtual void OnDataRefresh() {}
    virtual void OnDataReset() {}
    void SendList() const;

    // Sets the progress of the task's first condition.
    virtual void SetProgress(std::int64_t uid, std::int64_t value) = 0;
    virtual void TaskComplete(std::int64_t uid) = 0;
    virtual void GetLivenessReward(int id) = 0;

    virtual void FreeRefreshAll() = 0;
    virtual void ExtraRefreshAll() = 0;
    virtual void ExtraRefreshAllAD() = 0;
    virtual void FreeRefreshTask(std::int64_t uid) = 0;
    virtual void ExtraRefreshTask(std::int64_t uid) = 0;
    virtual void ExtraRefreshSingleAD(std::int64_t uid) = 0;

protected:
    virtual void Activate() {}
    virtual void SetProgress(TaskItemData& task, std::size_t condition, std::int64_t value) = 0;
    // For the current tasks, instead of the previous ones.
    void RegisterStatisticListeners();
    void RemoveStatisticListeners();

    std::shared_ptr<ChildTaskData> data;
    Ref<ChildTaskActivity> activity;

private:
    void OnStatisticChanged(const Values& args);

    std::vector<std::string> messKeyList_; // what it listens to
};

}
