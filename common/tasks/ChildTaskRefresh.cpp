// Replaces tasks on demand. DailyReset replaces them when their time is up.
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/tasks/ChildTaskActivity.hpp"
#include "common/tasks/ListReports.hpp"
#include "common/tasks/RefreshTerms.hpp"
#include "framework/core/CLog.hpp"

namespace CommonGameModule::Task {
namespace {

using Strategy = ChildTaskOffNetStrategy;

// No value, with a line in the log, if the group is no longer in the tables.
std::optional<RefreshTerms> TermsOf(const TaskItemData& task) {
    if (const PubTaskGroupConfig* row = ActivityConfigMgr::I().GetTaskGroupConfig(task.groupID))
        return RefreshTerms(task.groupID, *row);
    CLog::Error("不包含任务集id", task.groupID);
    return {};
}

}

void Strategy::ReportReset(const std::string& task, bool isFree, int count, std::int64_t progress) const {
    auto& event = NewListEvent<activity_reset>(*activity, task);
    event.activity_param2 = isFree ? "免费" : "非免费";
    event.activity_param3 = std::to_string(count);
    if (!task.empty()) event.activity_step_old = static_cast<int>(progress);
    ReportManager::Instance()->NewReport_activity_reset(event);
}

void Strategy::FreeRefreshAll() {
    Ext& ext = data->ext;
    if (!RefreshTerms(data->activityID, *data->Config()).CanFreeRefresh(ext.freeRefreshNum)) return;
    ++ext.freeRefreshNum;
    ReportReset("", true, ++ext.TRefreshTimes, 0);
    RefreshTasks(false);
}

void Strategy::ExtraRefreshAll() {
    Ext& ext = data->ext;
    const RefreshTerms terms(data->activityID, *data->Config());
    if (terms.cost != RefreshTerms::Items && terms.cost != RefreshTerms::Videos) return;
    if (terms.cost == RefreshTerms::Videos) ++ext.videoTimes;
    if (!terms.CanExtraRefresh(ext.extraRefreshNum, ext.videoTimes)) return;
    ++ext.extraRefreshNum;
    ext.videoTimes = 0;
    terms.Pay();
    ReportReset("", false, ++ext.TRefreshTimes, 0);
    RefreshTasks(false);
}

void Strategy::ExtraRefreshAllAD() {
    ++data->ext.videoTimes;
    SendExt();
}

void Strategy::ExtraRefreshSingleAD(std::int64_t uid) {
    const TaskItemData* task = GetTask(uid);
    if (!task) return;
    ++data->ext.Group(task->groupID).videoTimes;
    CommonMsgDispatcher::SendMessage(GlobalEventType::CommonGameModule_Task_RefreshSingleTask, {task->groupID});
}

void Strategy::FreeRefreshTask(std::int64_t uid) {
    const TaskItemData* task = GetTask(uid);
    const auto terms = task ? TermsOf(*task) : std::nullopt;
    if (!terms) return;
    GroupData& counts = data->ext.Group(task->groupID);
    if (!terms->CanFreeRefresh(counts.freeRefreshTimes)) return;
    ++counts.freeRefreshTimes;
    ReplaceTask(uid, true);
}

void Strategy::ExtraRefreshTask(std::int64_t uid) {
    const TaskItemData* task = GetTask(uid);
    const auto terms = task ? TermsOf(*task) : std::nullopt;
    if (!terms) return;
    const int groupId = task->groupID;
    if (data->ext.Group(groupId).extraRefreshTimes < terms->extraTimes && terms->cost == RefreshTerms::Videos)
        ExtraRefreshSingleAD(uid);
    GroupData& counts = data->ext.Group(groupId);
    if (!terms->CanExtraRefresh(counts.extraRefreshTimes, counts.videoTimes)) return;
    ++counts.extraRefreshTimes;
    terms->Pay();
    ReplaceTask(uid, false);
}

// Replaces the task with another one from its pool, if there is one.
void Strategy::ReplaceTask(std::int64_t uid, bool isFree) {
    const TaskItemData old = *data->Find(uid);
    if (old.CanComplete()) TaskComplete(uid);
    std::erase_if(data->tasks, [&](const TaskItemData& task) { return task.uid == uid; });
    const std::vector<PubTaskConfig> pool = ActivityConfigMgr::I().tasksByGroup.Get(old.Config()->taskGroupId);
    std::vector<PubTaskWeight> choices;
    for (const PubTaskConfig& row : pool)
        if (row.id != old.id || pool.size() == 1) choices.push_back({{row.weight}, &row});
    for (const PubTaskWeight& drawn : RandomHelper::GetRandomWeight(choices, 1))
        data->tasks.push_back(NewTask(old.groupID, *drawn.config));
    RegisterStatisticListeners();

    GroupData& counts = data->ext.Group(old.groupID);
    counts.videoTimes = 0;
    const int count = ++counts.TRfreshTimes;
    data->Sort();
    SendList();
    ReportReset(std::to_string(old.id), isFree, count, old.progress);
}

}
