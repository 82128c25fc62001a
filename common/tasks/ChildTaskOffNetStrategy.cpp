#include "common/tasks/ChildTaskOffNetStrategy.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/tasks/ChildTaskActivity.hpp"
#include "common/tasks/ListReports.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/TimeHelper.hpp"
#include <limits>

namespace CommonGameModule::Task {
namespace {

using ItemModule::GlobalItemManager;
using Strategy = ChildTaskOffNetStrategy;
enum RefreshPeriod { EverySeconds = 1, AtHours, OnWeekdays };
constexpr const char* Liveness = "活跃度";

}

std::string Strategy::LivenessMessage() const {
    return std::string(GlobalEventType::CommonGameModule_Task_LivenessPointAdd) + std::to_string(data->activityID);
}

void Strategy::Activate() {
    CommonMsgDispatcher::AddEventListener(LivenessMessage(), {this, &Strategy::OnLivenessPointAdd});
}

void Strategy::Release() {
    TaskNetStrategyBase::Release();
    CommonMsgDispatcher::RemoveEventListener(LivenessMessage(), {this, &Strategy::OnLivenessPointAdd});
}

TaskItemData* Strategy::GetTask(std::int64_t uid) const {
    TaskItemData* task = data->Find(uid);
    if (!task) CLog::Error(Format("不包含id为{0}的任务", uid));
    return task;
}

void Strategy::SendExt() const {
    CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_ExtRefresh, {data->activityID, data});
}

// ---- Renewal by the clock

// No value, with a line in the log, if the row names no time.
std::optional<std::int64_t> Strategy::NextRefreshTime(std::int64_t now) {
    const PubTaskActivityConfig& row = *data->Config();
    const int period = row.refreshPeriod;
    if (period < EverySeconds || period > OnWeekdays) return {};
    if (row.refreshParams.empty() || (period == EverySeconds && row.refreshParams[0] <= 0)) {
        if (!std::exchange(hasNoNextTime_, true))
            CLog::Error(period == EverySeconds ? "配置中刷新参数refreshParams为空" : "刷新参数为空", data->activityID);
        return {};
    }
    const int first = row.refreshParams[0];
    if (period == EverySeconds) {
        const std::int64_t length = std::int64_t{first} * 1000, due = data->ext.nextRefreshTimeStamp;
        return due == 0 || now < due ? now + length : due + ((now - due) / length + 1) * length;
    }
    const Date date = TimeHelper::ToDateTime(now);
    const int current = period == AtHours ? date.Hour() : date.DayOfWeek();
    auto later = std::ranges::find_if(row.refreshParams, [&](int param) { return current < param; });
    const bool isInThisRound = later != row.refreshParams.end();
    const int param = isInThisRound ? *later : first;
    return TimeHelper::ToTimestampLong(period == AtHours
                                           ? date.Midnight().AddDays(isInThisRound ? 0 : 1).AddHours(param)
                                           : date.Midnight().AddDays(param - current + (isInThisRound ? 0 : 7)));
}

void Strategy::OnDateTick(const Values&) {
    const std::int64_t now = GameStatisticsExpansion::Now();
    std::int64_t& due = data->ext.nextRefreshTimeStamp;
    if (std::optional<std::int64_t> next = NextRefreshTime(now)) {
        if (due < now || (due == now && data->Config()->refreshPeriod == EverySeconds)) {
            due = *next;
            DailyReset();
        }
        due = std::min(due, *next); // in case the clock was wrong for a while
    }
    CommonMsgDispatcher::SendMessage(GlobalEventType::CommonModule_ResetTimeRefresh, {data->activityID, due - now});
}

void Strategy::OnDataRefresh() {
    data->ext.nextRefreshTimeStamp = 0;
    data->ext.nextRefreshTimeStamp = NextRefreshTime(GameStatisticsExpansion::Now()).value_or(0);
    DailyReset();
}

void Strategy::DailyReset() {
    Ext& ext = data->ext;
    ext.videoTimes = ext.freeRefreshNum = ext.extraRefreshNum = ext.TRefreshTimes = 0;
    RefreshTasks(true);
}

// Rewards that were earned but not claimed are given first.
void Strategy::RefreshTasks(bool isPeriodic) {
    const std::vector<TaskItemData> old = data->tasks;
    for (const TaskItemData& task : old)
        if (task.CanComplete()) TaskComplete(task.uid);
    data->tasks.clear();
    if (const auto* groups = ActivityConfigMgr::I().taskGroupsByActivity.Find(data->activityID))
        for (const PubTaskGroupConfig& group : *groups) DrawGroup(group);
    if (isPeriodic || data->Config()->extraRefreshOffOn == 1) {
        for (const LivenessItemData& present : data->ext.GetLivenessItems()) GetLivenessReward(present.id);
        data->ext.livenessAward = data->ext.livenessValue = data->ext.videoTimes = 0;
    }
    data->Sort();
    RegisterStatisticListeners();
    SendExt();
    SendList();
}

void Strategy::DrawGroup(const PubTaskGroupConfig& group) {
    if (group.taskGroupRandom < RandomHelper::Random(0, 10'000)) return;
    const auto* pool = ActivityConfigMgr::I().tasksByGroup.Find(group.taskGroupId);
    if (!pool) return;
    if (std::ssize(*pool) < group.taskGroupCount) return CLog::Error("任务集生效次数大于任务集配置内的任务数量");
    std::vector<PubTaskWeight> choices;
    for (const PubTaskConfig& row : *pool) choices.push_back({{row.weight}, &row});
    for (const PubTaskWeight& drawn : RandomHelper::GetRandomWeight(choices, group.taskGroupCount)) {
        data->tasks.push_back(NewTask(group.Id, *drawn.config));
        GroupData& counts = data->ext.Group(group.Id);
        counts.freeRefreshTimes = counts.extraRefreshTimes = 0;
    }
}

TaskItemData Strategy::NewTask(int groupId, const PubTaskConfig& row) const {
    TaskItemData task;
    do task.uid = RandomHelper::Random(1, std::numeric_limits<int>::max() - 1);
    while (data->Find(task.uid));
    task.id = row.id;
    task.groupID = groupId;
    task.activityID = data->activityID;
    task.BuildConditions();
    return task;
}

// ---- Progress and rewards

void Strategy::SetProgress(TaskItemData& task, std::size_t condition, std::int64_t value) {
    CLog::LogByColor(CLog::Yellow, "进度变化", "id", task.id, "进度", value);
    const std::int64_t old = std::exchange(task.conditions[condition].value, value);
    if (value == old || old >= task.Target(condition)) return;
    auto& event = NewListEvent<activity_success>(*activity, std::to_string(task.id));
    const int before = static_cast<int>(old), after = static_cast<int>(value);
    if (condition == 1) {
        event.activity_step_old2 = before;
        event.activity_step_new2 = after;
    } else if (condition == 2) {
        event.activity_step_old3 = before;
        event.activity_step_new3 = after;
    } else {
        event.activity_step_old = before;
        event.activity_step_new = after;
    }
    ReportManager::Instance()->NewReport_activity_success(event);
}

void Strategy::SetProgress(std::int64_t uid, std::int64_t value) {
    TaskItemData* task = GetTask(uid);
    if (!task || task->conditions.empty()) return;
    SetProgress(*task, 0, value);
    data->Sort();
    SendList();
}

void Strategy::TaskComplete(std::int64_t uid) {
    TaskItemData* task = GetTask(uid);
    if (!task || !task->CanComplete()) return;
    task->state = 1;
    const TaskItemData done = *task; // the reward may sort the list
    GlobalItemManager::Instance().AddRewardsByItemSelf(done.GetRewards());
    data->Sort();
    SendList();
    auto& event = NewListEvent<activity_reward>(*activity, std::to_string(done.id));
    event.activity_step_old = static_cast<int>(done.progress);
    ReportManager::Instance()->NewReport_activity_reward(event);
    if (std::ranges::count(data->tasks, 0, &TaskItemData::state) == 0)
        ReportManager::Instance()->NewReport_activity_complete(NewListEvent<activity_complete>(*activity));
}

void Strategy::GetLivenessReward(int id) {
    const std::vector<LivenessItemData> presents = data->ext.GetLivenessItems();
    auto present = std::ranges::find(presents, id, &LivenessItemData::id);
    if (present == presents.end() || present->state != 0 || data->ext.livenessValue < present->livenessValue) return;
    data->ext.livenessAward |= 1 << (present - presents.begin());
    GlobalItemManager::Instance().AddRewardsByItemSelf(present->rewards());
    auto& event = NewListEvent<activity_reward>(*activity, Liveness);
    event.activity_step_old = id;
    ReportManager::Instance()->NewReport_activity_reward(event);
    SendExt();
}

void Strategy::OnLivenessPointAdd(const Values& args) {
    if (args.empty()) return;
    auto& event = NewListEvent<activity_success>(*activity, Liveness);
    event.activity_step_old = data->ext.livenessValue;
    event.activity_step_new = data->ext.livenessValue += args[0].ToInt();
    ReportManager::Instance()->NewReport_activity_success(event);
    SendExt();
}

}
