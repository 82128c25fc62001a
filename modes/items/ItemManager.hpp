#pragma once
#include "common/items/GlobalItemManager.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::Item {

// This game's side of the shared item module. Saves its counts.
class ItemManager : public DataManagerBase, public ItemModule::IItemManager {
public:
    static constexpr ModelRegister Mark{"Proj_morlu"};

    // Null if there is no such id or kind.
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
