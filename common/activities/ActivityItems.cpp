#include "common/activities/ActivityItems.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/items/ItemConfigMgr.hpp"

namespace CommonGameModule::Activity {
using namespace ItemModule;

void ActivityPackageItemBase::Use(std::int64_t amount) {
    ItemBase::Use(amount);
    std::vector<RewardData> rewards;
    const ItemConfigMgr& tables = ItemConfigMgr::Instance();
    for (const auto& [id, line] : tables.GetPackageRewards(ItemConfig ? ItemConfig->paramInt : 0)) {
        if (!RandomHelper::RandomPercent(line.rewardRandom)) continue;
        std::vector<RewardRangeData> choices = tables.GetRewardItemRanges(line.rewardId);
        if (choices.empty()) continue;
        for (int i = 0; i < line.rewardItemCount; ++i) {
            GameRewardConfig drawn = RandomHelper::GetRandomWeight(choices, 1).front().RewardConfig;
            rewards.push_back({drawn.itemId, RandomHelper::Random(drawn.itemCountMin, drawn.itemCountMax)});
        }
    }
    GlobalItemManager::Instance().AddRewards(rewards);
}

}
