#include "game/base/goods/ItemManager.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "game/base/goods/Items.hpp"
#include "game/base/goods/ToolControl.hpp"

namespace Proj_vekt::Item {

void ItemManager::OnInit() { ItemModule::GlobalItemManager::Instance().Init("", this); }
void ItemManager::OnRelease() { ItemModule::GlobalItemManager::Instance().OnRelease(); }

// There is nothing to save, but the login waits until every data manager has been sent.
void ItemManager::OnSave() {
    if (!GameStartEntry::EnterGame) SaveLocalData("");
}

Own<ItemModule::ItemBase> ItemManager::GetItem(const ItemModule::GameItemConfig& row) {
    return FactoryBase(row.id).Produce();
}

void ItemManager::AddRewards(const std::vector<ItemModule::RewardData>& rewards) {
    for (const ItemModule::RewardData& reward : rewards) {
        CLog::LogByColor(Color(0, 1, 1), Format("获得了道具: {0} - {1}", reward.itemId, reward.itemCount));
        ToolControl::I().ToolChange(reward.itemId, static_cast<int>(reward.itemCount), true, "");
    }
}

void ItemManager::MultiAddReward(const ItemModule::ReceiveRewardData&, Action) {
    throw Error("The main game multiplies no rewards");
}

}
