#pragma once
#include "common/items/GlobalItemManager.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::Item {

// This game's part in the shared item module, whose counts it saves.
class ItemManager : public DataManagerBase, public ItemModule::IItemManager {
public:
    static constexpr ModelRegister Mark{"Proj_morlu"};

    // None for an id or a kind that does not exist.
    static Own<ItemModule::ItemBase> GetItem(int id);

    void OnInit() override;
    void OnSave() override;
    void OnRelease() override;

    void Update() override;
    Own<ItemModule::ItemBase> GetItem(const ItemModule::GameItemConfig& row) override { return GetItem(row.id); }
    void AddRewards(const std::vector<ItemModule::RewardData>& rewards) override;
    void MultiAddReward(const ItemModule::ReceiveRewardData& request, Action giveRest) override {}
    void ExpendReward(const std::vector<ItemModule::RewardData>& rewards) override;
    Date GetNowDateTime() override { return LocalNow(); }
};

}
