#include "common/items/ItemConfigMgr.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/ConfigRead.hpp"

namespace ItemModule {
namespace {

std::unique_ptr<ItemConfigMgr> instance;

template<class Row>
const Row* FindRow(const OrderedMap<int, Row>& rows, int id, const char* error) {
    const Row* row = rows.Find(id);
    if (!row) CLog::Error(error, id);
    return row;
}

}

ItemConfigMgr& ItemConfigMgr::Instance() {
    if (!instance) instance = std::make_unique<ItemConfigMgr>();
    return *instance;
}

void ItemConfigMgr::Dispose() { instance.reset(); }

void ItemConfigMgr::InitMgr() {
    ConfigRead::ReloadConfig(dicGameItem);
    ConfigRead::ReloadConfig(dicGamePackage);
    ConfigRead::ReloadConfig(dicGameReward);
    ConfigRead::ReloadConfig(dicGameProduct);
    for (const auto& [id, line] : dicGamePackage) GamePackageRewards[line.packageId][id] = line;
    for (const auto& [id, entry] : dicGameReward) GameRewardItems[entry.rewardId][id] = entry;
}

const GameItemConfig* ItemConfigMgr::GetGameItemConfig(int id) const {
    return FindRow(dicGameItem, id, "道具表配置中不包含id");
}
const GameProductConfig* ItemConfigMgr::GetGameProductConfig(int id) const {
    return FindRow(dicGameProduct, id, "商品表配置中不包含id");
}

OrderedMap<int, GamePackageConfig> ItemConfigMgr::GetPackageRewards(int packageId) const {
    return GamePackageRewards.Get(packageId);
}
OrderedMap<int, GameRewardConfig> ItemConfigMgr::GetRewardItems(int rewardId) const {
    return GameRewardItems.Get(rewardId);
}

std::vector<RewardRangeData> ItemConfigMgr::GetRewardItemRanges(int rewardId) const {
    std::vector<RewardRangeData> ranges;
    if (const auto* entries = GameRewardItems.Find(rewardId))
        for (const auto& [id, entry] : *entries) ranges.push_back({{entry.weight}, entry});
    return ranges;
}

}
