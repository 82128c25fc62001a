#include "common/tasks/TaskData.hpp"
#include "common/tasks/RefreshTerms.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/LangModule.hpp"

namespace CommonGameModule::Task {
namespace {

// The statistic, its item if only that one counts, and the target.
Condition ReadCondition(const std::vector<int>& numbers, std::int64_t value) {
    Condition condition{numbers.at(0), value, {}};
    if (numbers.size() > 2) condition.arg.assign(numbers.begin() + 1, numbers.end() - 1);
    return condition;
}

}

std::vector<ItemModule::RewardData> RewardsOf(const std::vector<ListArrayInt>& rewards) {
    std::vector<ItemModule::RewardData> list;
    for (const ListArrayInt& reward : rewards) list.push_back({reward.datas.at(0), reward.datas.at(1)});
    return list;
}

void TaskItemData::BuildConditions() {
    const std::vector<Condition> old = std::exchange(conditions, {});
    for (const auto& [numbers] : Config()->conditionParams) {
        Condition& added = conditions.emplace_back(ReadCondition(numbers, 0));
        auto kept = std::ranges::find_if(old, [&](const Condition& each) { return each.KeyEqual(added); });
        if (kept != old.end()) added.value = kept->value;
    }
}

std::vector<Condition> TaskItemData::showCondition() const {
    std::vector<Condition> shown;
    for (const auto& [numbers] : Config()->showCondition) shown.push_back(ReadCondition(numbers, numbers.back()));
    return shown;
}

std::int64_t TaskItemData::Target(std::size_t condition) const {
    return Config()->conditionParams.at(condition).datas.back();
}

bool TaskItemData::CanComplete() const {
    for (std::size_t i = 0; i < conditions.size(); ++i)
        if (conditions[i].value < Target(i)) return false;
    return state == 0;
}

RewardBtnState TaskItemData::BtnState() const {
    if (state == 1) return RewardBtnState::HaveGet;
    return CanComplete() ? RewardBtnState::Get : RewardBtnState::Goto;
}

std::string TaskItemData::GetDes() const {
    std::vector<Value> targets;
    for (std::size_t i = 0; i < Config()->conditionParams.size(); ++i) targets.emplace_back(Target(i));
    return FormatList(GameFrameEntry::GetModule<LangModule>().Get(Config()->des.key), targets);
}

std::pair<int, int> TaskItemData::Order() const { return {state != 0 ? 2 : CanComplete() ? 0 : 1, id}; }

std::vector<LivenessItemData> Ext::GetLivenessItems() const {
    std::vector<LivenessItemData> items;
    if (const auto* rows = ActivityConfigMgr::I().GetLivenessDicByActivityId(activityID))
        for (const auto& [id, row] : *rows)
            items.push_back({id, row.livenessValue, static_cast<int>(livenessAward >> items.size() & 1)});
    return items;
}

GroupData& Ext::Group(int groupId) {
    auto found = std::ranges::find(groupDatas, groupId, &GroupData::groupID);
    return found != groupDatas.end() ? *found : groupDatas.emplace_back(GroupData{groupId});
}

bool GroupData::CanItemRefresh() const {
    const PubTaskGroupConfig* row = ActivityConfigMgr::I().GetTaskGroupConfig(groupID);
    return row && (row->extraRefreshTimes == RefreshTerms::Unlimited || extraRefreshTimes < row->extraRefreshTimes) &&
           RefreshTerms(groupID, *row).CanItemRefresh();
}
bool ChildTaskData::CanItemRefresh() const { return RefreshTerms(activityID, *Config()).CanItemRefresh(); }

TaskItemData* ChildTaskData::Find(std::int64_t uid) {
    auto found = std::ranges::find(tasks, uid, &TaskItemData::uid);
    return found == tasks.end() ? nullptr : &*found;
}

}
