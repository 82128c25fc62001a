#include "sdk/purchases/IapNewProcedureBase.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "sdk/Util.hpp"
#include "sdk/purchases/IapManager.hpp"

namespace GameFramework {
namespace {

constexpr int ActiveSubscription = 1, Owned = 2;

}

void IapNewProcedureBase::InitIap(bool useFrameworkLoading, bool) {
    IIap::InitIap(useFrameworkLoading);
    commodities_.Clear();
    for (const Commodity& commodity : Util::ReadCommodityInfo())
        if (!commodities_.Add(commodity.GameKey, commodity))
            CLog::Warning("IAP:本地非消耗性道具存储异常，重复的商品GameKey：[" + commodity.GameKey + "]");
    isRead_ = true;
    isDesignMode_ = SDKExtension::IsInReview();
}

bool IapNewProcedureBase::HaveCommodity(const std::string& gameKey) const {
    if (!isRead_) CLog::Warning("IAP:本地非消耗性道具集合为null");
    return commodities_.Has(gameKey);
}

void IapNewProcedureBase::RequestBuyProduct(const std::string& gameKey, const std::string& ext, bool, bool) {
    const ProductData* product = GetProductData(gameKey);
    if (!product)
        CLog::IAPLog("IAP:请检查商品配置表，商品配置表未包含GameKey=[" + gameKey + "]");
    else if (isDesignMode_ || product->productType == IapDefine::Consumable || !HaveCommodity(gameKey))
        StartBuyProduct(product->productID, ext);
    else
        Host().ShowToast(GameFrameWorkLang::Get(GFLangKey::Iap_AlreadyBuy));
}

void IapNewProcedureBase::RequestRestoreBuy() {
    auto canComeBack = [&](const auto& entry) {
        const ProductData& product = entry.second;
        return product.productType != IapDefine::Consumable && ProductTable::IsOfThisGame(product) &&
               !commodities_.Has(product.GameKey);
    };
    bool asks = isDesignMode_;
    for (const auto& entry : Table().products) asks = asks || canComeBack(entry);
    if (asks)
        StartRestoreOrders();
    else
        Host().ShowToast(GameFrameWorkLang::Get(GameFrameWorkLangKey::IapRestoreSuc));
}

void IapNewProcedureBase::RequestCheckAllSubscription() {
    for (const auto& [key, commodity] : commodities_)
        if (commodity.productType == IapDefine::subscription) CheckSubscription(key);
}

bool IapNewProcedureBase::DeliverProduct(const std::string& productID) {
    return DeliverProductById(productID, CommdityChannel::Buy);
}
bool IapNewProcedureBase::DeliverFixOrders(const std::vector<std::string>& productIDs) {
    return DeliverAll(productIDs, CommdityChannel::FixOrders);
}
bool IapNewProcedureBase::DeliverFailedOrders(const std::vector<std::string>& productIDs) {
    return DeliverAll(productIDs, CommdityChannel::FailedOrders);
}
void IapNewProcedureBase::DeliverRestoreOrders(const std::vector<std::string>& productIDs) {
    DeliverAll(productIDs, CommdityChannel::RestoreOrders);
}

bool IapNewProcedureBase::DeliverAll(const std::vector<std::string>& productIDs, CommdityChannel channel) {
    bool all = true;
    for (const std::string& productID : productIDs) all &= DeliverProductById(productID, channel);
    return all;
}

bool IapNewProcedureBase::DeliverProductById(const std::string& productID, CommdityChannel channel) {
    if (productID.empty()) {
        CLog::IAPLog(Format("IAP:异常。productID为空 commdityChannel=[{0}]", channel));
        return false;
    }
    const ProductData* product = FindProductByProductId(productID);
    if (!product) {
        CLog::IAPLog(Format("IAP:购买失败。请检查内购配置表，productID=[{0}] 未找到相应的Gameky commdityChannel=[{1}]",
                            productID, channel));
        return false;
    }
    const auto& [key, id, type, game] = *product;
    CLog::IAPLog(Format("IAP:获得商品,productID=[{0}] productData=[{1}]", productID, key));
    CLog::IAPLog("IAP: productType:" + type + " GameKey:" + key);

    if (type == IapDefine::Consumable) return ReceiveConsumableCommodity(channel, key);
    if (type == IapDefine::subscription) { // recorded once the host answers
        IapManager::Instance()->GetSubscriptionResultStatic(productID, Table().ProductKey);
        return true;
    }
    if (type != IapDefine::NoConsumable) {
        CLog::Error("IAP:this kind of product can't be delivered: " + type + ", " + key);
        return false;
    }
    if (!commodities_.Has(key)) {
        CLog::IAPLog("IAP:新增非消耗性道具：" + key);
        AddCommodity(key, type, Owned);
    }
    Refresh(key, 1);
    return true;
}

void IapNewProcedureBase::OnSubscriptionResult(const std::string& productID, int status,
                                               const std::string& expiresDate) {
    const ProductData* product = FindProductByProductId(productID);
    if (!product)
        return CLog::IAPLog("IAP:订阅查询失败。请检查内购配置表，productID=[" + productID + "] 未找到相应的Gameky");
    if (status != 1 && status != 2) return;
    const std::string key = product->GameKey;
    if (status == 2) {
        RemoveCommodity(key);
    } else if (Commodity* renewed = commodities_.Find(key)) {
        *renewed = {key, IapDefine::subscription, ActiveSubscription, expiresDate};
        SaveCommodities();
    } else {
        AddCommodity(key, IapDefine::subscription, ActiveSubscription, expiresDate);
    }
    Refresh(key, status);
}

void IapNewProcedureBase::AddCommodity(const std::string& gameKey, const std::string& productType, int state,
                                       const std::string& dataTime) {
    if (!commodities_.Add(gameKey, {gameKey, productType, state, dataTime}))
        return CLog::Warning("IAP:非消耗性道具重复添加GameKey：[" + gameKey + "]");
    SaveCommodities();
}

void IapNewProcedureBase::RemoveCommodity(const std::string& gameKey) {
    if (commodities_.Remove(gameKey)) SaveCommodities();
}

void IapNewProcedureBase::Refresh(const std::string& gameKey, int state) {
    ReshNonConsumableState(gameKey);
    ReshNonConsumableState(gameKey, state);
}

void IapNewProcedureBase::SaveCommodities() const {
    std::vector<Commodity> all;
    for (const auto& [key, commodity] : commodities_) all.push_back(commodity);
    Util::SaveCommodityInfo(all);
}

}
