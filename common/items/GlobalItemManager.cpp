#include "common/items/GlobalItemManager.hpp"
#include "common/items/ItemConfigMgr.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace ItemModule {

GlobalItemManager& GlobalItemManager::Instance() {
    if (!instance_) {
        instance_ = Make<GlobalItemManager>();
        ItemConfigMgr::Instance().InitMgr();
    }
    return *instance_;
}

void GlobalItemManager::Init(const std::string& json, Ref<IItemManager> game) {
    game_ = game;
    data_ = FromJson<ItemManagerData>(json).value_or(ItemManagerData());
    SynServerTime(Now());
    BuildProductData();
    items_.Clear();
    for (const ItemUserData& item : std::exchange(data_.itemUserDatas, {}))
        if (ItemConfigMgr::Instance().dicGameItem.Has(item.itemId)) items_[item.itemId] = item;
}

void GlobalItemManager::SynServerTime(std::int64_t timestamp) {
    data_.saveTimestamp = timestamp;
    if (!updateId_) updateId_ = UpdateManager::AddHandle({this, &GlobalItemManager::Update});
}

std::string GlobalItemManager::OnSave() {
    ItemManagerData data = data_;
    data.saveTimestamp = Now();
    for (const auto& [id, item] : items_) data.itemUserDatas.push_back(item);
    for (const auto& [id, product] : products_) data.productUserDatas.push_back(product);
    return ToJson(data);
}

void GlobalItemManager::OnRelease() {
    if (updateId_) UpdateManager::RemoveHandleById(*updateId_);
    ItemConfigMgr::Dispose();
    instance_ = nullptr;
}

Date GlobalItemManager::GetNowDateTime() const { return game_ ? game_->GetNowDateTime() : LocalNow(); }
std::int64_t GlobalItemManager::Now() const { return TimeHelper::ToTimestampLong(GetNowDateTime()); }

void GlobalItemManager::Update() {
    TickHeldItems();
    seconds_ += Time().DeltaTime();
    if (seconds_ > 1) {
        seconds_ -= 1;
        RefreshProducts();
    }
    if (game_) game_->Update();
}

// ---- Giving and taking

void GlobalItemManager::AddRewards(const std::vector<RewardData>& rewards) {
    AddRewardsModel(rewards);
    if (game_) game_->AddRewards(rewards);
}

void GlobalItemManager::AddRewardsModel(const std::vector<RewardData>& rewards) {
    for (const RewardData& reward : rewards) ChangeItemCount(reward.itemId, reward.itemCount);
}

void GlobalItemManager::AddRewardsByItemSelf(const std::vector<RewardData>& rewards) {
    for (const RewardData& reward : rewards)
        Guarded("A listener of the rewards", [&] {
            if (Own<ItemBase> item = GetItem(ItemConfigMgr::Instance().GetGameItemConfig(reward.itemId)))
                item->AddItemOnlyModel(reward.itemCount);
        });
    if (game_) game_->AddRewards(rewards);
}

void GlobalItemManager::ExpendReward(const std::vector<RewardData>& rewards) {
    for (const RewardData& reward : rewards) ChangeItemCount(reward.itemId, -reward.itemCount);
    if (game_) game_->ExpendReward(rewards);
}

void GlobalItemManager::MultiAddReward(const ReceiveRewardData& request) {
    if (request.multi < 1) return CLog::Error("倍率不可小于等于0");
    if (request.multi == 1) return AddRewards(request.singleRewards);
    AddRewardsModel(request.singleRewards);
    if (!game_) return;
    game_->MultiAddReward(request, {this, [this, request, isGiven = false]() mutable {
                                        if (std::exchange(isGiven, true)) return;
                                        if (request.receiveMode == receiveMode::Item) ExpendReward(request.cost);
                                        for (const RewardData& reward : request.singleRewards)
                                            ChangeItemCount(reward.itemId, reward.itemCount * (request.multi - 1));
                                    }});
}

Own<ItemBase> GlobalItemManager::GetItem(const GameItemConfig* row) {
    if (!row) return {};
    Own<ItemBase> item = GetCommonItem(*row);
    return item || !game_ ? item : game_->GetItem(*row);
}

// ---- Counts

bool GlobalItemManager::CheckItemCount(int itemId, std::int64_t count) const {
    const ItemUserData* item = items_.Find(itemId);
    return item && item->itemCount >= count;
}

std::int64_t GlobalItemManager::GetItemCount(int itemId) const { return items_.Get(itemId).itemCount; }

ItemUserData& GlobalItemManager::Item(int itemId) {
    ItemUserData& item = items_[itemId];
    item.itemId = itemId;
    return item;
}

void GlobalItemManager::SetItem(int itemId, std::int64_t count) {
    Item(itemId).itemCount = count;
    MsgDispatcher::SendToAll(ItemConst::ItemUI_RefreshUserItem, {itemId});
}

void GlobalItemManager::ChangeItemCount(int itemId, std::int64_t change) {
    SetItem(itemId, GetItemCount(itemId) + change);
    MsgDispatcher::SendToAll(ItemConst::Item_Change, {itemId, change});
    ReportItemChange(itemId, change);
}

void GlobalItemManager::ReportItemChange(int itemId, std::int64_t change) const {
    const GameItemConfig* row = ItemConfigMgr::Instance().dicGameItem.Find(itemId);
    if (!row) return CLog::Error(Format("道具上报错误, 未找到道具id {0} , 请检查配置", itemId));
    if (game_ && game_->Reports(itemId)) return;
    auto fits = [](std::int64_t number) { return static_cast<int>(number) == number ? static_cast<int>(number) : 0; };
    auto reports = ReportManager::Instance();
    auto fill = [&](auto& event) -> auto& {
        event.item_id = itemId;
        event.item_game = row->item_game;
        event.item_type1 = row->type1;
        event.item_type2 = row->type2;
        event.item_number = fits(std::abs(change));
        event.item_count = fits(GetItemCount(itemId));
        return event;
    };
    if (change > 0)
        reports->NewReport_item_get(fill(reports->GetNewReportJsonData<item_get>()));
    else
        reports->NewReport_item_cost(fill(reports->GetNewReportJsonData<item_cost>()));
}

void GlobalItemManager::HoldItem(int itemId, int seconds) {
    Item(itemId).holdTime = seconds;
    if (seconds < 1) return;
    Item(itemId).itemCount = 1;
    heldItems_[itemId] = 0;
}

void GlobalItemManager::TickHeldItems() {
    constexpr int over = -999;
    for (int itemId : heldItems_.Keys()) {
        float& part = heldItems_[itemId];
        part += Time().DeltaTime();
        if (part < 1) continue;
        part -= 1;
        if (int& left = Item(itemId).holdTime; --left <= 0) {
            left = over;
            heldItems_.Remove(itemId);
        }
    }
}

}
