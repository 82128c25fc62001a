#pragma once
#include "common/tasks/TaskNetStrategyBase.hpp"
#include "framework/core/RandomHelper.hpp"

namespace CommonGameModule::Task {

// For the draw.
struct PubTaskWeight : RandomObject {
    const PubTaskConfig* config = nullptr;
};

// A list of tasks that lives in the player's files. ChildTaskActivity tells what the operations do.
class ChildTaskOffNetStrategy : public TaskNetStrategyBase {
public:
    void Release() override;
    void OnDateTick(const Values& args = {}) override;
    // Begins anew at once.
    void OnDataRefresh();

    void TaskComplete(std::int64_t uid);
    void GetLivenessReward(int id);

    void FreeRefreshAll();
    void ExtraRefreshAll();
    void ExtraRefreshAllAD();
    void FreeRefreshTask(std::int64_t uid);
    void ExtraRefreshTask(std::int64_t uid);
    void ExtraRefreshSingleAD(std::int64_t uid);

private:
    void Activate() override;
    void SetProgress(TaskItemData& task, std::size_t condition, std::int64_t value) override;
    void OnLivenessPointAdd(const Values& args);
    std::string LivenessMessage() const;

    std::optional<std::int64_t> NextRefreshTime(std::int64_t now);
    void DailyReset();
    void RefreshTasks(bool isPeriodic);
    void DrawGroup(const PubTaskGroupConfig& group);
    TaskItemData NewTask(int groupId, const PubTaskConfig& row) const;
    TaskItemData* GetTask(std::int64_t uid) const;
    void SendExt() const;

    void ReplaceTask(std::int64_t uid, bool isFree);
    void ReportReset(const std::string& task, bool isFree, int count, std::int64_t progress) const;

    bool hasNoNextTime_ = false; // and has said so
};

}
