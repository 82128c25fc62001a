#pragma once
#include "common/items/ItemRows.hpp"
#include "engine/base/OrderedMap.hpp"

namespace ItemModule {

// The tables of goods, packages, rewards and products. GlobalItemManager reads them when it is first used and drops
// them when it ends. Asking for a missing row is logged.
class ItemConfigMgr {
public:
    static ItemConfigMgr& Instance();
    void InitMgr();
    static void Dispose();

    // Read only.
    OrderedMap<int, GameItemConfig> dicGameItem;
    OrderedMap<int, GamePackageConfig> dicGamePackage;
    OrderedMap<int, GameRewardConfig> dicGameReward;
    OrderedMap<int, GameProductConfig> dicGameProduct;

    const GameItemConfig* GetGameItemConfig(int id) const;
    const GameProductConfig* GetGameProductConfig(int id) const;
    // By their ids; empty if a package or group has no rows.
    OrderedMap<int, GamePackageConfig> GetPackageRewards(int packageId) const;
    OrderedMap<int, GameRewardConfig> GetRewardItems(int rewardId) const;
    // For RandomHelper::GetRandomWeight.
    std::vector<RewardRangeData> GetRewardItemRanges(int rewardId) const;

private:
    OrderedMap<int, OrderedMap<int, GamePackageConfig>> GamePackageRewards;
    OrderedMap<int, OrderedMap<int, GameRewardConfig>> GameRewardItems;
};

}
