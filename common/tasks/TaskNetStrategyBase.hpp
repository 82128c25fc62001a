#pragma once
#include "common/tasks/TaskData.hpp"

namespace CommonGameModule::Task {

class ChildTaskActivity;

// What happens in a list of tasks, from InitStrategy to Release. This part lets its tasks follow the statistics;
// ChildTaskActivity tells what the operations do.
class TaskNetStrategyBase : public Counted {
public:
    void InitStrategy(Ref<ChildTaskActivity> list, std::shared_ptr<ChildTaskData> listData);
    virtual void Release();
    // The list is about to be saved.
    virtual void Save() {}
    // Each second.
    virtual void OnDateTick(const Values& args = {}) {}
    virtual void OnDataRefresh() {}
    virtual void OnDataReset() {}
    void SendList() const;

    // Of the first thing that the task asks for.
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
