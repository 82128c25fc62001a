#include "common/tasks/achievements/AchievementOffStrategy.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/items/ItemConfigMgr.hpp"
#include "common/messages/CommonMsgDispatcher.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "common/tasks/achievements/AchievementMgr.hpp"
#include "common/tasks/achievements/AchievementReports.hpp"
#include "framework/core/CLog.hpp"
#include <ranges>

namespace CommonGameModule::Achievement {
namespace {

using ItemModule::GlobalItemManager, ItemModule::RewardData;
using Bus = CommonMsgDispatcher;
using Statistics = GameStatisticsExpansion;
using Strategy = AchievementOffStrategy;

std::string LevelName(int id) { return Format("成就{0}", id); }
std::string StageName(int points) { return Format("成就点阶段{0}", points); }

// Tools and skins have no class of their own.
void Give(const RewardData& reward) {
    GlobalItemManager& items = GlobalItemManager::Instance();
    if (auto item = items.GetItem(ItemModule::ItemConfigMgr::Instance().GetGameItemConfig(reward.itemId)))
        item->AddItem(reward.itemCount);
    else
        items.AddRewards({reward});
}

}

// ---- Load and save

void Strategy::BeginLoad() {
    Bus::AddEventListener(CommonMessage::StatisticsRefresh, {this, &Strategy::RefreshTaskProgress});
    Bus::AddEventListener(GlobalEventType::CommonModule_Achievement_PointAdd, {this, &Strategy::OnPointAdd});
    // The start doesn't wait for the account service: if there is a newer copy there, the login brings it.
    UpdateData(false);
}

void Strategy::Release() {
    Bus::RemoveEventListener(CommonMessage::StatisticsRefresh, {this, &Strategy::RefreshTaskProgress});
    Bus::RemoveEventListener(GlobalEventType::CommonModule_Achievement_PointAdd, {this, &Strategy::OnPointAdd});
    RemoveStatisticListeners();
}

void Strategy::ReadData(const std::string& json) {
    auto saved = mgr->ReadRecord<AchievementSaveData>(json);
    // Earlier versions saved everything.
    AchievementData data = saved.ids.empty() ? mgr->ReadRecord<AchievementData>(json) : AchievementData{saved.ext, {}};
    saved.times.resize(saved.ids.size());
    for (std::size_t i = 0; i < saved.ids.size(); ++i) data.datas.push_back({{}, saved.ids[i], 0, 1, saved.times[i]});

    moduleData = {data.ext, {}};
    for (const auto& [id, row] : ActivityConfigMgr::I().dicAchievement) {
        auto known = std::ranges::find(data.datas, id, &AchievementItemData::id);
        moduleData.datas.push_back(known != data.datas.end() ? *known : AchievementItemData{{}, id});
    }
    newer_ = std::move(data.datas);
    std::erase_if(newer_, [this](const AchievementItemData& item) { return Find(item.id); });
    RegisterStatisticListeners();
    RefreshTaskProgress();
}

void Strategy::SaveModuleData() {
    if (moduleData.datas.empty()) return; // nothing has been loaded yet
    AchievementSaveData saved{moduleData.ext, {}, {}};
    auto add = [&](const AchievementItemData& item) {
        if (item.state != 1) return;
        saved.ids.push_back(item.id);
        saved.times.push_back(item.time);
    };
    std::ranges::for_each(std::views::reverse(moduleData.datas), add);
    std::ranges::for_each(newer_, add);
    mgr->SaveData(ToJson(saved));
}

void Strategy::OnDataRefresh() {
    moduleData.ext = {};
    for (AchievementItemData& item : moduleData.datas) item = {{}, item.id};
    newer_.clear();
    updateData(moduleData);
}

// ---- Progress

void Strategy::RefreshTaskProgress(const Values&) {
    if (moduleData.datas.empty()) return;
    for (AchievementItemData& item : moduleData.datas) {
        const PubAchievementConfig& row = *item.Config();
        item.progress = Statistics::GameValue(row.contentType, row.content == 0 ? Values() : Values{row.content});
    }
    updateData(moduleData);
}

void Strategy::SetProgress(int id, std::int64_t value) {
    AchievementItemData* item = Find(id);
    const std::int64_t old = item ? std::exchange(item->progress, value) : value;
    if (value == old || old >= item->Config()->number) return;
    CLog::LogByColor(CLog::Yellow, "成就进度变化", "id", id, "进度", value);
    auto& event = NewEvent<activity_success>(LevelName(id));
    event.activity_step_old = static_cast<int>(old);
    event.activity_step_new = static_cast<int>(value);
    ReportManager::Instance()->NewReport_activity_success(event);
}

// ---- Rewards

void Strategy::Claim(AchievementItemData& item) {
    item.state = 1;
    item.time = Statistics::Now();
}

void Strategy::TellClaimed(int id) {
    auto& event = NewEvent<activity_reward>(LevelName(id));
    event.activity_step_old = moduleData.ext.accPts;
    ReportManager::Instance()->NewReport_activity_reward(event);
    RefreshAllList();
    Bus::SendMessage(GlobalEventType::CommonModule_Achievement_RefreshTypeList,
                     {ActivityConfigMgr::I().GetAchievementConfig(id)->type});
    Bus::SendMessage(GlobalEventType::CommonModule_Achievement_RefreshExt, {moduleData.ext});
}

void Strategy::GetAchievementReward(int id) {
    AchievementItemData* item = Find(id);
    if (!item || !item->CanComplete()) return;
    Claim(*item);
    for (const RewardData& reward : Find(id)->GetRewards()) Give(reward);
    TellClaimed(id);
}

void Strategy::GetAllAchievementReward() {
    OrderedMap<int, RewardData> rewards;
    std::vector<int> ids;
    for (AchievementItemData& item : moduleData.datas) {
        if (!item.CanComplete()) continue;
        Claim(item);
        ids.push_back(item.id);
        for (const RewardData& reward : item.GetRewards()) {
            rewards[reward.itemId].itemId = reward.itemId;
            rewards[reward.itemId].itemCount += reward.itemCount;
        }
    }
    for (const auto& [id, reward] : rewards) Give(reward);
    for (int id : ids) TellClaimed(id);
}

// ---- Points

int Strategy::ReachedStage() const {
    int reached = 0;
    for (const PubAchievementAccConfig& row : ActivityConfigMgr::I().achievementAccList)
        if (row.id <= moduleData.ext.accPts) reached = row.id;
    return reached;
}

void Strategy::GetAccReward(int points) {
    const std::vector<AccAchievementItemData> stages = GetAccItems();
    auto stage = std::ranges::find(stages, points, &AccAchievementItemData::acc);
    if (stage == stages.end() || !stage->CanComplete) return;
    moduleData.ext.statePts |= std::int64_t{1} << stage->index;
    auto& event = NewEvent<activity_reward>(StageName(ReachedStage()));
    event.activity_step_old = moduleData.ext.accPts;
    ReportManager::Instance()->NewReport_activity_reward(event);
    GlobalItemManager::Instance().AddRewards(
        Task::RewardsOf(ActivityConfigMgr::I().GetAchievementAccConfig(points)->rewards));
    Bus::SendMessage(GlobalEventType::CommonModule_Achievement_RefreshExt, {moduleData.ext});
}

void Strategy::OnPointAdd(const Values& args) {
    if (args.empty() || moduleData.datas.empty()) return;
    const int old = moduleData.ext.accPts;
    moduleData.ext.accPts += args[0].ToInt();
    auto& event = NewEvent<activity_success>(StageName(ReachedStage()));
    event.activity_step_old = old;
    event.activity_step_new = moduleData.ext.accPts;
    ReportManager::Instance()->NewReport_activity_success(event);
}

}
