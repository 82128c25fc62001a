#pragma once
#include "common/activities/NetStratrgyBase.hpp"
#include "common/tasks/TaskData.hpp"

namespace CommonGameModule::Task {

class TaskActivity;
class TaskMgr;

// Where the tasks are saved.
using FaterTaskNetStrategyBase = NetStratrgyBase<TaskData, TaskActivity, TaskMgr>;

// In the player's files.
class TaskOffStrategy : public FaterTaskNetStrategyBase {
public:
    void ReadData(const std::string& json) override;
    void BeginLoad() override;
    void Release() override {}
    void SaveModuleData() override;
};

// Keeps the state of all lists of tasks.
class TaskMgr : public CommonModuleManagerBase {
public:
    static constexpr ModelRegister Mark{};
    int activityID() const override { return ActivityID::Task; }
    void OnInit() override;
    void InitStrategy() override;
    void OnSave() override;
    void UpdateDataCallBack(const std::string& json) override;

    // The online version sets its own and calls InitStrategy.
    std::unique_ptr<FaterTaskNetStrategyBase> strategy;
    // By the id of the list's activity. They are replaced when another save is loaded.
    OrderedMap<int, std::shared_ptr<ChildTaskData>> childTaskDatas;

private:
    void OnTaskDataUpdated(const TaskData& data);
};

}
