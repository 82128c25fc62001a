#include "common/items/GameProductBase.hpp"
#include "common/items/GlobalItemManager.hpp"
#include "common/items/ItemConfigMgr.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/TimeHelper.hpp"
#include <cmath>

// What the products cost, and when they can be bought again.
namespace ItemModule {
namespace {

ProductRestrictType Limit(const GameProductConfig& product) {
    return static_cast<ProductRestrictType>(product.buyLimit);
}
bool HasPeriods(const GameProductConfig& product) {
    return Limit(product) == ProductRestrictType::FixedCycle || Limit(product) == ProductRestrictType::DailyMoment ||
           Limit(product) == ProductRestrictType::WeekDays;
}
bool KnowsPeriod(const GameProductConfig& product) {
    const std::vector<int>& period = product.refreshPeriod;
    return !period.empty() && (Limit(product) != ProductRestrictType::FixedCycle || period[0] > 0);
}

// The price of the next purchase after this many; it stays the same if the rule is unknown. Throws if the table lacks a
// parameter.
std::int64_t PriceAfter(const GameProductConfig& product, int buys, std::int64_t price) {
    const std::vector<int>& p = product.priceCalParam;
    switch (static_cast<PriceType>(product.priceType)) {
    case PriceType::EnumSeq: return p.at(1 + static_cast<std::size_t>(buys) % std::max<std::size_t>(p.size() - 1, 1));
    case PriceType::ArithProg: return p.at(1) + std::int64_t{buys} * p.at(2);
    case PriceType::GeomProg: {
        double next = p.at(1) * std::trunc(std::pow(p.at(2), buys));
        return static_cast<std::int64_t>(std::clamp(next, -1e18, 1e18));
    }
    case PriceType::Fixed: return p.at(1);
    case PriceType::RangeRandom: return RandomHelper::Random(p.at(1), p.at(2));
    case PriceType::EnumRandom:
        return p.at(static_cast<std::size_t>(RandomHelper::Random(1, static_cast<int>(p.size()) - 1)));
    }
    return price;
}

void RefreshConsumePrice(ProductUserData& record, const GameProductConfig& product) {
    if (product.priceCalParam.empty()) {
        record.consumeItemPrice = 0;
        return;
    }
    if (product.getType != static_cast<int>(ProductBuyType::ItemExchange)) return;
    try {
        record.consumeItemPrice = PriceAfter(product, record.haveBuyTimes, record.consumeItemPrice);
    } catch (const std::exception& error) {
        CLog::Error(
            Format("商品表的gettype或priceCalParam字段配置有误，id{0}\r\n{1}\r\n{2}", product.id, error.what(), ""));
    }
}

// When the product's period ends next. A fixed cycle stays in step with its last one.
Date NextRefresh(const GameProductConfig& product, Date now, std::int64_t last) {
    const std::vector<int>& period = product.refreshPeriod;
    auto next = [&](int current, int all) { // the next entry, or the first one of the next round
        auto later = std::ranges::find_if(period, [&](int entry) { return entry > current; });
        return later != period.end() ? *later : period[0] + all;
    };
    switch (Limit(product)) {
    case ProductRestrictType::DailyMoment: return now.Midnight().AddHours(next(now.Hour(), 24));
    case ProductRestrictType::WeekDays: return now.Midnight().AddDays(next(now.DayOfWeek(), 7) - now.DayOfWeek());
    default:
        std::int64_t cycle = std::int64_t{period[0]} * 1000, late = now - TimeHelper::ToDateTime(last);
        return last == 0 || late <= 0 ? now.AddMilliseconds(cycle) : now.AddMilliseconds(cycle - late % cycle);
    }
}

}

const GameProductConfig* ProductUserData::Config() const {
    return ItemConfigMgr::Instance().GetGameProductConfig(productId);
}

bool ProductUserData::lastBuyTimesEnough() const {
    const GameProductConfig* product = Config();
    return !product || product->buyLimitParam == 0 || product->buyLimit == 0 || buyCount > 0;
}

void GlobalItemManager::BuildProductData() {
    const auto& table = ItemConfigMgr::Instance().dicGameProduct;
    products_.Clear();
    for (const ProductUserData& record : std::exchange(data_.productUserDatas, {}))
        if (table.Has(record.productId)) products_[record.productId] = record;
    for (const auto& [id, product] : table) {
        if (HasPeriods(product) && !KnowsPeriod(product)) {
            bool isCycle = Limit(product) == ProductRestrictType::FixedCycle;
            CLog::Error(isCycle ? "配置中刷新参数refreshParams为空" : "刷新参数为空", id);
        }
        if (products_.Has(id)) continue;
        ProductUserData record{.productId = id, .buyCount = product.buyLimitParam};
        if (Limit(product) == ProductRestrictType::FixedCycle && KnowsPeriod(product))
            record.nextRefreshTimeStamp = TimeHelper::ToTimestampLong(NextRefresh(product, GetNowDateTime(), 0));
        RefreshConsumePrice(record, product);
        products_.Add(id, record);
    }
}

// Runs every second.
void GlobalItemManager::RefreshProducts() {
    Date now = GetNowDateTime();
    bool isNewDay = std::exchange(data_.lastExitDayOfYear, now.DayOfYear()) != now.DayOfYear();
    for (int id : products_.Keys()) {
        const GameProductConfig* product = ItemConfigMgr::Instance().dicGameProduct.Find(id);
        ProductUserData* record = products_.Find(id);
        if (!product || !record) continue; // a handler has shut this manager down
        if (HasPeriods(*product)) {
            if (!KnowsPeriod(*product)) continue;
            std::int64_t& next = record->nextRefreshTimeStamp;
            std::int64_t planned = TimeHelper::ToTimestampLong(NextRefresh(*product, now, next));
            // If the saved time is later than anything that would be planned now, the clock was wrong.
            if (next >= TimeHelper::ToTimestampLong(now) && next <= planned) continue;
            next = planned;
        } else if (Limit(*product) != ProductRestrictType::Daily || !isNewDay) {
            continue;
        }
        UpdateProductBuyLimit(product);
    }
}

void GlobalItemManager::UpdateProductBuyLimit(const GameProductConfig* product) {
    ProductUserData* record = product ? products_.Find(product->id) : nullptr;
    if (!record) return CLog::Error("配置为空");
    int id = product->id;
    record->haveBuyTimes = 0;
    RefreshConsumePrice(*record, *product);
    if (HasPeriods(*product) || Limit(*product) == ProductRestrictType::Daily)
        record->buyCount = product->buyLimitParam;
    MsgDispatcher::SendToAll(ItemConst::ItemUI_RefreshStore, {id});
    MsgDispatcher::SendToAll(ItemConst::ItemUI_ProductReset, {id});
}

std::optional<ProductUserData> GlobalItemManager::GetUserProductData(int productId) const {
    const ProductUserData* record = products_.Find(productId);
    return record ? std::optional(*record) : std::nullopt;
}

int GlobalItemManager::GetProductLastBuyCount(int productId) const { return products_.Get(productId).buyCount; }

std::int64_t GlobalItemManager::GetConsumeItemPrice(const ProductUserData& record, int amount) const {
    const GameProductConfig* product = record.Config();
    if (!product || product->getType != static_cast<int>(ProductBuyType::ItemExchange)) return 0;
    auto kind = static_cast<PriceType>(product->priceType);
    if (kind != PriceType::EnumSeq && kind != PriceType::ArithProg && kind != PriceType::GeomProg)
        return amount * record.consumeItemPrice;
    std::int64_t price = 0;
    for (int i = 0; i < amount; ++i) price += PriceAfter(*product, record.haveBuyTimes + i, record.consumeItemPrice);
    return price;
}

void GlobalItemManager::BuyProduct(const GameProductBase& product, int argument, const Callback<void(int)>& callback,
                                   int amount) {
    const GameProductConfig& config = product.ProductConfig;
    ProductUserData* record = products_.Find(config.id);
    if (!record || !product.GameItem) return CLog::Error("未找到商品数据", config.id);
    std::int64_t price = GetConsumeItemPrice(*record, amount) * product.ProductCount;
    record->haveBuyTimes += amount;
    record->buyCount -= amount;
    if (config.getType == static_cast<int>(ProductBuyType::ItemExchange))
        ChangeItemCount(config.priceCalParam.at(0), -price);
    product.GameItem->AddItem(std::int64_t{amount} * product.ProductCount * config.itemCount);
    MsgDispatcher::SendToAll(ItemConst::ItemUI_RefreshStore, {config.id});
    MsgDispatcher::SendToAll(ItemConst::ItemUI_ProductReward, {config.id, amount, argument});
    callback(argument);
}

}
