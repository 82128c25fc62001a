#include "common/tasks/achievements/AchievementStrategyBase.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/tasks/achievements/AchievementReports.hpp"
#include <set>

namespace CommonGameModule::Achievement {

using Bus = CommonMsgDispatcher;
using Statistics = GameStatisticsExpansion;

AchievementItemData* AchievementStrategyBase::Find(int id) {
    auto found = std::ranges::find(moduleData.datas, id, &AchievementItemData::id);
    return found == moduleData.datas.end() ? nullptr : &*found;
}

std::vector<AccAchievementItemData> AchievementStrategyBase::GetAccItems() const {
    std::vector<AccAchievementItemData> stages;
    for (const PubAchievementAccConfig& row : ActivityConfigMgr::I().achievementAccList) {
        const int index = static_cast<int>(stages.size());
        const bool isTaken = moduleData.ext.statePts >> index & 1;
        stages.push_back({index, row.id, isTaken, !isTaken && moduleData.ext.accPts >= row.id});
    }
    return stages;
}

void AchievementStrategyBase::RefreshAllList() {
    if (std::ranges::all_of(moduleData.datas, [](const AchievementItemData& item) { return item.state == 1; }))
        ReportManager::Instance()->NewReport_activity_complete(NewEvent<activity_complete>());
    std::ranges::sort(moduleData.datas, {}, &AchievementItemData::Order);
    Bus::SendMessage(GlobalEventType::CommonModule_Achievement_RefreshList, {Value(moduleData.datas)});
}

void AchievementStrategyBase::RegisterStatisticListeners() {
    if (!messKeyList_.empty()) return;
    std::set<std::string> names;
    for (const auto& [id, row] : ActivityConfigMgr::I().dicAchievement)
        names.insert(Statistics::MessageKey(row.contentType));
    messKeyList_.assign(names.begin(), names.end());
    for (const std::string& name : messKeyList_)
        Bus::AddEventListener(name, {this, &AchievementStrategyBase::OnStatisticChanged});
}

void AchievementStrategyBase::RemoveStatisticListeners() {
    for (const std::string& name : std::exchange(messKeyList_, {}))
        Bus::RemoveEventListener(name, {this, &AchievementStrategyBase::OnStatisticChanged});
}

// The arguments: the change, the item if there is one, and the message's name.
void AchievementStrategyBase::OnStatisticChanged(const Values& args) {
    if (args.size() < 2) return;
    const int statistic = args.back().ToInt(), item = args.size() == 3 ? args[1].ToInt() : -1;
    const std::int64_t change = args[0].ToInt64();
    std::set<int> types;
    for (AchievementItemData& each : moduleData.datas) {
        const PubAchievementConfig& row = *each.Config();
        if (row.contentType != statistic || (row.content != 0 && row.content != item)) continue;
        types.insert(row.type);
        SetProgress(each.id, std::max<std::int64_t>(each.progress + change, 0));
    }
    if (types.empty()) return;
    RefreshAllList();
    for (int type : types) Bus::SendMessage(GlobalEventType::CommonModule_Achievement_RefreshTypeList, {type});
}

}
