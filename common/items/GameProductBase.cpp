#include "common/items/GameProductBase.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/items/ItemConfigMgr.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"

namespace ItemModule {

GameProductBase::GameProductBase(const GameProductConfig& config, int count)
    : ProductConfig(config), ProductCount(count) {
    if (const GameItemConfig* row = ItemConfigMgr::Instance().dicGameItem.Find(config.itemId))
        GameItem = GlobalItemManager::Instance().GetItem(row);
    else
        CLog::Error(Format("当前商品的道具id不存在 商品id: {0} 道具Id: {1}", config.id, config.itemId));
}

bool GameProductBase::CheckOrder(int amount) const {
    if (!GameItem) return false;
    GlobalItemManager& items = GlobalItemManager::Instance();
    const ProductUserData* record = items.ProductUserDatas().Find(ProductConfig.id);
    switch (static_cast<ProductBuyType>(ProductConfig.getType)) {
    case ProductBuyType::Ad:
    case ProductBuyType::Purchasing:
    case ProductBuyType::Free: break;
    case ProductBuyType::ItemExchange:
        if (!record || ProductConfig.priceCalParam.empty() ||
            !items.CheckItemCount(ProductConfig.priceCalParam[0],
                                  items.GetConsumeItemPrice(*record, amount) * ProductCount))
            return false;
        break;
    default: CLog::Error("商品没有支付方式 商品支付方式id: " + std::to_string(ProductConfig.getType)); return false;
    }
    switch (static_cast<ProductRestrictType>(ProductConfig.buyLimit)) {
    case ProductRestrictType::Forever:
    case ProductRestrictType::FixedCycle:
    case ProductRestrictType::DailyMoment:
    case ProductRestrictType::WeekDays: return record && record->buyCount > 0;
    default: return true;
    }
}

void GameProductBase::Buy(int argument, const Callback<void(int)>& callback, int amount) {
    if (CheckOrder(amount)) GlobalItemManager::Instance().BuyProduct(*this, argument, callback, amount);
}

}
