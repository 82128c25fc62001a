#include "common/items/ItemBase.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/items/ItemConfigMgr.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/GlobalData.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace ItemModule {

ItemBase::ItemBase(int itemId) {
    if (const GameItemConfig* row = ItemConfigMgr::Instance().GetGameItemConfig(itemId)) ItemConfig = *row;
}

std::vector<RewardData> ItemBase::ItemToReward(std::int64_t amount) const {
    if (!ItemConfig) return {};
    return {{ItemConfig->id, amount}};
}

void ItemBase::AddItem(std::int64_t amount) {
    if (!GlobalData::UseGameCollectionNetVersion) GlobalItemManager::Instance().AddRewards(ItemToReward(amount));
}

void ItemBase::AddItemOnlyModel(std::int64_t amount) {
    GlobalItemManager::Instance().AddRewardsModel(ItemToReward(amount));
}

void ItemBase::Use(std::int64_t amount) {
    if (!ItemConfig) return;
    MsgDispatcher::SendMessage(ItemConst::Item_Use, {ItemConfig->id, amount});
    auto reports = ReportManager::Instance();
    auto& event = reports->GetNewReportJsonData<item_use>();
    event.item_id = ItemConfig->id;
    event.item_game = ItemConfig->item_game;
    event.item_type1 = ItemConfig->type1;
    event.item_type2 = ItemConfig->type2;
    reports->NewReport_item_use(event);
}

FactoryBase::FactoryBase(int itemId) {
    if (const GameItemConfig* row = ItemConfigMgr::Instance().dicGameItem.Find(itemId))
        ItemConfig = *row;
    else
        CLog::Error("无法创建当前道具 id :" + std::to_string(itemId));
}

}
