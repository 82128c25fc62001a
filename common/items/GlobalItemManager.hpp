#pragma once
#include "common/items/ItemBase.hpp"
#include "common/items/ItemManagerData.hpp"
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Date.hpp"

namespace ItemModule {

class GameProductBase;

// A game's part in GlobalItemManager, which calls it after changing its own counts.
class IItemManager {
public:
    virtual ~IItemManager() = default;
    // Called every frame.
    virtual void Update() = 0;
    // Null if the game has no class for the row.
    virtual Own<ItemBase> GetItem(const GameItemConfig& row) = 0;
    virtual void AddRewards(const std::vector<RewardData>& rewards) = 0;
    // Offers the player the multiplied part; the action gives it.
    virtual void MultiAddReward(const ReceiveRewardData& request, Action giveRest) = 0;
    virtual void ExpendReward(const std::vector<RewardData>& rewards) = 0;
    virtual Date GetNowDateTime() = 0;
    // Whether the game itself reports to the analytics service what the player gets of this item.
    virtual bool Reports(int itemId) const { return false; }
};

// Gives, takes and counts the goods that activities, tasks and the second game use, and renews the limits on buying
// products. Each change of a count is sent on MsgDispatcher (ItemConst) and reported to the analytics service.
//
//     GlobalItemManager& items = GlobalItemManager::Instance();
//     items.AddRewards({{1001, 50}});
//     if (items.CheckItemCount(1001, 20)) items.ExpendReward({{1001, 20}});
//
// Counts can fall below 0, so check before you spend.
class GlobalItemManager : public Counted {
public:
    // The first use reads the tables.
    static GlobalItemManager& Instance();
    // json is the game's saved text, "" at first.
    void Init(const std::string& json, Ref<IItemManager> game);
    std::string OnSave();
    // After this, Instance creates a new one.
    void OnRelease();
    void SynServerTime(std::int64_t timestamp);

    void AddRewards(const std::vector<RewardData>& rewards);
    void ExpendReward(const std::vector<RewardData>& rewards);
    // Changes only the counts; the game isn't told.
    void AddRewardsModel(const std::vector<RewardData>& rewards);
    // Uses the items' classes, which may do more than count.
    void AddRewardsByItemSelf(const std::vector<RewardData>& rewards);
    // Gives the rewards once, and the rest when the game agrees.
    void MultiAddReward(const ReceiveRewardData& request);

    Own<ItemBase> GetItem(const GameItemConfig* row);
    // Other sources of items, asked before the game. The last answer counts.
    Event<Own<ItemBase>(const GameItemConfig&)> GetCommonItem;

    // False if the player never had the item, even for 0.
    bool CheckItemCount(int itemId, std::int64_t count) const;
    std::int64_t GetItemCount(int itemId) const;
    void SetItem(int itemId, std::int64_t count);
    void ChangeItemCount(int itemId, std::int64_t change);
    void ChangeGold(std::int64_t change) { ChangeItemCount(ItemConst::ItemId_Gold, change); }
    void ChangeDiamond(std::int64_t change) { ChangeItemCount(ItemConst::ItemId_Diamond, change); }
    bool CheckGold(std::int64_t count) const { return CheckItemCount(ItemConst::ItemId_Gold, count); }
    bool CheckDiamond(std::int64_t count) const { return CheckItemCount(ItemConst::ItemId_Diamond, count); }
    // The player keeps the item for this many seconds of play.
    void HoldItem(int itemId, int seconds);
    const OrderedMap<int, ItemUserData>& ItemUserDatas() const { return items_; }

    const OrderedMap<int, ProductUserData>& ProductUserDatas() const { return products_; }
    std::optional<ProductUserData> GetUserProductData(int productId) const;
    int GetProductLastBuyCount(int productId) const;
    // Starts a new period.
    void UpdateProductBuyLimit(const GameProductConfig* product);
    // The total price of this many more purchases.
    std::int64_t GetConsumeItemPrice(const ProductUserData& record, int amount) const;
    // Takes the price, counts the purchase and gives the goods. GameProductBase::Buy checks first.
    void BuyProduct(const GameProductBase& product, int argument, const Callback<void(int)>& callback, int amount);

    Date GetNowDateTime() const;

private:
    void Update();
    void TickHeldItems();
    void BuildProductData();
    void RefreshProducts();
    ItemUserData& Item(int itemId);
    void ReportItemChange(int itemId, std::int64_t change) const;
    std::int64_t Now() const;

    static inline Own<GlobalItemManager> instance_;
    std::optional<int> updateId_;
    float seconds_ = 0;
    Ref<IItemManager> game_;
    ItemManagerData data_; // without its lists, which are kept below
    OrderedMap<int, ItemUserData> items_;
    OrderedMap<int, ProductUserData> products_;
    OrderedMap<int, float> heldItems_; // the fraction of a second that has passed
};

}
