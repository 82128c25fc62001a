#pragma once
#include "common/activities/ActivityControl.hpp"
#include "common/tasks/ChildTaskOffNetStrategy.hpp"

namespace CommonGameModule::Task {

// A list of tasks: drawn from the groups of its row, renewed by the clock, with presents for the points that tasks
// bring. Keep a task's uid, not the task: taskData and its contents change with every call.
class ChildTaskActivity : public ActivityBase {
public:
    std::shared_ptr<ChildTaskData> taskData; // null until the save is loaded
    bool IsLaunched() const { return taskData && data && data->state == ActivityState::Launch; }
    // The online version sets its own, and then calls TakeOverData.
    Own<TaskNetStrategyBase> strategy;
    // Call it when another save has been loaded.
    void TakeOverData();
    void Save();

    // Both do nothing if the goal hasn't been reached or the reward has been taken.
    void TaskComplete(std::int64_t uid);
    void GetLivenessReward(int id);

    // Replace tasks on demand, as often as the rows of the list and its groups allow. "Extra" calls cost items or
    // videos; if they cost videos, each call counts as one that was watched.
    void FreeRefreshAll();
    void ExtraRefreshAll();
    void ExtraRefreshAllAD(); // only counts the video
    void FreeRefreshTask(std::int64_t uid);
    void ExtraRefreshTask(std::int64_t uid);
    void ExtraRefreshSingleAD(std::int64_t uid);

    std::unique_ptr<ItemModule::IFactory<ItemBase>> CreateFactory(int itemId) const override;
    void OnCreate() override;
    void OnDataRefresh() override;
    void OnDataReset() override;
    void Update() override {}
    void OnDispose() override;

private:
    void Begin();
    bool IsRunning() const { return strategy && taskData; }
};

}
