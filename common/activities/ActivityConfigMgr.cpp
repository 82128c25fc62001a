#include "common/activities/ActivityConfigMgr.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/GlobalData.hpp"

namespace CommonGameModule::Activity {
namespace {

template<class Row>
const Row* Find(const OrderedMap<int, Row>& rows, int id, const char* missing) {
    const Row* row = rows.Find(id);
    if (!row) CLog::Error(missing, id);
    return row;
}

// Without conditions, an open activity never closes or ends: nothing ever counts this statistic.
void NeverUnlessSet(std::vector<int>& types, std::vector<std::string>& params) {
    if (!types.empty()) return;
    types = {-1};
    params = {"999999"};
}

}

ActivityConfigMgr& ActivityConfigMgr::I() {
    static ActivityConfigMgr& instance = *new ActivityConfigMgr;
    return instance;
}

void ActivityConfigMgr::ReadConfig(Action callback) {
    callback_ = std::move(callback);
    if (!GlobalData::UseGameCollectionNetVersion) loader = std::make_unique<ActivityConfigLoader>();
    for (const auto& entry : ConfigCustomMgrs::All()) customMgrs_.push_back(entry.make());
    unfinishedLoads_ = customMgrs_.size() + 1;
    for (const auto& manager : customMgrs_) manager->OnInit({this, &ActivityConfigMgr::FinishLoad});
    if (!loader) return CLog::Error("The online version has no loader for the activities");
    loader->Load({this, &ActivityConfigMgr::OnActivityTableLoaded});
}

void ActivityConfigMgr::FinishLoad() {
    if (--unfinishedLoads_ == 0) std::exchange(callback_, {})();
}

void ActivityConfigMgr::OnActivityTableLoaded() {
    for (auto& [id, row] : activityDic) {
        if (row.open != 1) continue;
        NeverUnlessSet(row.closeType, row.closeParams);
        NeverUnlessSet(row.overType, row.overParams);
    }
    FinishLoad();
}

void ActivityConfigMgr::Dispose() {
    activityDic.Clear();
    if (loader) loader->Release();
    for (const auto& manager : std::exchange(customMgrs_, {})) manager->OnDispose();
    callback_ = {};
}

const PubActivityConfig* ActivityConfigMgr::GetActivityConfig(int id) const {
    return Find(activityDic, id, "活动配置表中不包含");
}
const PubTaskActivityConfig* ActivityConfigMgr::GetTaskActivityConfig(int id) const {
    return Find(taskActivityDic, id, "活跃度表不包含ID:");
}
const PubdailyLivenessConfig* ActivityConfigMgr::GetLivenessConfig(int id) const {
    return Find(dailyLivenessDic, id, "活跃度表不包含ID:");
}
const PubAchievementConfig* ActivityConfigMgr::GetAchievementConfig(int id) const {
    return Find(dicAchievement, id, "成就表表不包含ID:");
}
const PubAchievementAccConfig* ActivityConfigMgr::GetAchievementAccConfig(int id) const {
    return Find(dicAchievementAcc, id, "活跃度表不包含ID:");
}

const OrderedMap<int, PubdailyLivenessConfig>* ActivityConfigMgr::GetLivenessDicByActivityId(int activityId) const {
    const auto* rows = activityID_livenessDic.Find(activityId);
    if (!rows) CLog::Error(Format("活跃度配置表中不包含活动id为{0}的配置", activityId));
    return rows;
}

void ActivityConfigMgr::BuildTaskGroupsByActivity() {
    for (const auto& [id, row] : taskGroupDic) taskGroupsByActivity[row.activityId].push_back(row);
}
void ActivityConfigMgr::BuildLivenessByActivity() {
    for (const auto& [id, row] : dailyLivenessDic)
        if (!activityID_livenessDic[row.activityID].Add(id, row))
            throw Error("The stage " + std::to_string(id) + " stands twice in its activity");
}
void ActivityConfigMgr::BuildTasksByGroup() {
    for (const auto& [id, row] : taskDic) tasksByGroup[row.taskGroupId].push_back(row);
}

}
