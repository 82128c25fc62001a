#pragma once
#include "common/items/GlobalItemManager.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/goods/GoodsType.hpp"

namespace Proj_vekt::Item {

// Connects the main game to GlobalItemManager. What is granted there goes into the player's save through ToolControl;
// the counts there start at 0 on each launch.
class ItemManager : public DataManagerBase, public ItemModule::IItemManager {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};

    void OnInit() override;
    void OnSave() override;
    void OnRelease() override;

    void Update() override {}
    Own<ItemModule::ItemBase> GetItem(const ItemModule::GameItemConfig& row) override;
    void AddRewards(const std::vector<ItemModule::RewardData>& rewards) override;
    void MultiAddReward(const ItemModule::ReceiveRewardData& request, Action giveRest) override;
    void ExpendReward(const std::vector<ItemModule::RewardData>& rewards) override {}
    Date GetNowDateTime() override { return LocalNow(); }
    bool Reports(int itemId) const override { return ToolExtension::GetGoodsType(itemId) != GoodsType::None; }
};

}
