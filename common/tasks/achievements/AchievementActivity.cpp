#include "common/tasks/achievements/AchievementActivity.hpp"
#include "common/tasks/achievements/AchievementItems.hpp"
#include "framework/core/CLog.hpp"

namespace CommonGameModule::Achievement {

AchievementStrategyBase* AchievementActivity::Strategy() {
    Ref<AchievementMgr> manager = DataManagerPool::Instance().GetModel<AchievementMgr>();
    return manager ? manager->strategy.get() : nullptr;
}

std::unique_ptr<ItemModule::IFactory<ItemBase>> AchievementActivity::CreateFactory(int itemId) const {
    return std::make_unique<AchievementFactory>(itemId);
}

void AchievementActivity::OnDataRefresh() {
    if (auto* strategy = Strategy()) strategy->OnDataRefresh();
}

void AchievementActivity::OnDataReset() {
    if (auto* strategy = Strategy()) strategy->OnDataReset();
}

std::vector<AchievementItemData> AchievementActivity::achievements() const {
    auto* strategy = Strategy();
    return strategy ? strategy->moduleData.datas : std::vector<AchievementItemData>();
}

std::optional<AchievementItemData> AchievementActivity::GetAchievementItem(int id) const {
    auto* strategy = Strategy();
    if (const AchievementItemData* item = strategy ? strategy->Find(id) : nullptr) return *item;
    CLog::Error(Format("不包含id为{0}的任务", id));
    return {};
}

std::vector<AchievementItemData> AchievementActivity::GetAchievementsListByType(int type) const {
    std::vector<AchievementItemData> shown;
    auto* strategy = Strategy();
    const auto* chains = ActivityConfigMgr::I().type_PropAchievementDic.Find(type);
    if (!strategy || !chains) return shown;
    for (const auto& [key, chain] : *chains) {
        auto isOpen = [&](const PubAchievementConfig& row) { return strategy->Find(row.id)->state != 1; };
        auto level = std::ranges::find_if(chain, isOpen);
        if (level != chain.end())
            shown.push_back(*strategy->Find(level->id));
        else if (shown.empty() || chain.size() == 1)
            shown.push_back(*strategy->Find(chain.back().id));
    }
    std::ranges::sort(shown, {}, &AchievementItemData::Order);
    return shown;
}

void AchievementActivity::GetAchievementReward(int id) {
    if (auto* strategy = Strategy()) strategy->GetAchievementReward(id);
}
void AchievementActivity::GetAllAchievementReward() {
    if (auto* strategy = Strategy()) strategy->GetAllAchievementReward();
}
void AchievementActivity::GetAccReward(int points) {
    if (auto* strategy = Strategy()) strategy->GetAccReward(points);
}

std::vector<AccAchievementItemData> AchievementActivity::GetAccItems() const {
    auto* strategy = Strategy();
    return strategy ? strategy->GetAccItems() : std::vector<AccAchievementItemData>();
}

std::optional<AccAchievementItemData> AchievementActivity::GetLivenessItemByID(int points) const {
    for (const AccAchievementItemData& stage : GetAccItems())
        if (stage.acc == points) return stage;
    CLog::Error("配置表中不包含成就点id", points);
    return {};
}

std::optional<AccAchievementItemData> AchievementActivity::CanGetAccRewardData() const {
    const std::vector<AccAchievementItemData> stages = GetAccItems();
    auto stage = std::ranges::find(stages, true, &AccAchievementItemData::CanComplete);
    return stage == stages.end() ? std::nullopt : std::optional(*stage);
}

}
