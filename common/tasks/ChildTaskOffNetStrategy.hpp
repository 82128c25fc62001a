#pragma once
#include "common/tasks/TaskNetStrategyBase.hpp"
#include "framework/core/RandomHelper.hpp"

namespace CommonGameModule::Task {

// For the weighted draw.
struct PubTaskWeight : RandomObject {
    const PubTaskConfig* config = nullptr;
};
using RandomTaskConfig = PubTaskWeight;

// A list of tasks that is kept in the player's files.
class ChildTaskOffNetStrategy : public TaskNetStrategyBase {
public:
    void Release() override;
    void OnDateTick(const Values& args = {}) override;
    // Starts over at once.
    void OnDataRefresh() override;

    void SetProgress(std::int64_t uid, std::int64_t value) override;
    void TaskComplete(std::int64_t uid) override;
    void GetLivenessReward(int id) override;

    void FreeRefreshAll() override;
    void ExtraRefreshAll() override;
    void ExtraRefreshAllAD() override;
    void FreeRefreshTask(std::int64_t uid) override;
    void ExtraRefreshTask(std::int64_t uid) override;
    void ExtraRefreshSingleAD(std::int64_t uid) override;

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

    bool hasNoNextTime_ = false; // and this has been logged
};

}
