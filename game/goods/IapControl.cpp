#include "game/goods/IapControl.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/goods/PiggyBankControl.hpp"
#include "game/goods/ToolControl.hpp"
#include "game/home/UIControl.hpp"
#include "game/shell/GameModule.hpp"
#include "game/shell/GlobalEventType.hpp"
#include "game/shell/config/rows/GoodsRows.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/purchases/IapManager.hpp"

namespace Proj_vekt::Iap {
namespace {

// Kinds of products, GameProductConfig::storeType.
constexpr int CoinPack = 2, JewelPack = 5, PiggyBank = 6;

}

IapControl& IapControl::I() {
    if (!instance_) instance_ = Make<IapControl>();
    return *instance_;
}

void IapControl::OnDispose() { instance_ = nullptr; }

void IapControl::LoadProductInfo() {
    std::vector<std::string> keys;
    for (const auto& [id, product] : GameModule::Config().dicGameProduct) keys.push_back(product.price);
    IIap::LoadProductInfo(keys);
}

bool IapControl::CheckInit() { return IapManager::Instance()->IapProcedure.Exists(); }

const GameProductConfig* IapControl::GetProductConfigByBackProductId(const std::string& gameKey) const {
    std::string key(Trim(gameKey));
    const GameProductConfig* found = nullptr;
    for (const auto& [id, product] : GameModule::Config().dicGameProduct)
        if (!key.empty() && product.price == key) found = &product;
    return found;
}

std::string IapControl::GetProductPrice(const GameProductConfig& product) {
    ProductInfo info = GetProductInfo(product.price);
    CLog::Log("money:", info.sku, info.title, info.description, info.price, info.country);
    return info.sku.empty() ? product.priceText.Value() : info.country + info.price;
}

// ---- Delivery

// A screen that fails when it hears of the goods keeps none of them from the player.
static void Give(const std::string& goods, int factor) {
    for (const std::string& entry : Split(goods, ";")) {
        try {
            ToolControl::I().GetMultiReward(entry, factor, true);
        } catch (const std::exception& error) {
            CLog::Error("After paid goods were given", entry, error.what());
        }
    }
}

bool IapControl::ReceiveConsumableCommodity(CommdityChannel, const std::string& gameKey) {
    const GameProductConfig* product = GetProductConfigByBackProductId(gameKey);
    Ref<LocalDataManager> save = GameModule::LocalData();
    if (!product || !save) {
        CLog::Error("A paid product can't be delivered", gameKey);
        return false;
    }
    bool isDoubled = product->storeType == JewelPack && !save->HasPurchasedJewelKey(product->price);
    Give(product->itemConfig, isDoubled ? 2 : 1);
    if (isDoubled) save->SetPurchasedJewelKey(product->price);
    if (product->storeType == PiggyBank) save->bankNum() = 0;
    if (product->NoAds == 1) RemoveAds();
    unseen_.push_back({product->id, isDoubled});
    UIControl::I().CheckFirstCharge();
    return true;
}

void IapControl::DeliverRestoreOrders(const std::vector<std::string>& productIDs) {
    isRestoring_ = true;
    IapNewProcedureBase::DeliverRestoreOrders(productIDs);
    isRestoring_ = false;
}

// The only product of this kind is the one without adverts. Its goods come with the purchase, not when it is restored.
void IapControl::ReshNonConsumableState(const std::string& gameKey) {
    const GameProductConfig* product = GetProductConfigByBackProductId(gameKey);
    if (product && !isRestoring_) {
        Give(product->itemConfig, 1);
        unseen_.push_back({product->id});
    }
    UIControl::I().CheckFirstCharge();
    RemoveAds();
}

void IapControl::RemoveAds() {
    AdsManager::Instance()->SetRemoveAds_M();
    MsgDispatcher::SendMessage(GlobalEventType::CommodityChange);
}

std::vector<std::string> IapControl::DeliveredOrders() const {
    return GameModule::LocalData()->localData.DeliveredOrders;
}
void IapControl::SetDeliveredOrders(const std::vector<std::string>& orderIds) {
    GameModule::LocalData()->localData.DeliveredOrders = orderIds;
}

// ---- What the player sees, in the frame after the delivery

void IapControl::UpdateIap() {
    IapNewProcedureBase::UpdateIap();
    for (const Purchase& purchase : std::exchange(unseen_, {})) Show(purchase);
}

void IapControl::Show(const Purchase& purchase) {
    CLog::IAPLog("IAP:goods given", purchase.productId, purchase.isDoubled);
    const GameProductConfig* product = GameModule::Config().dicGameProduct.Find(purchase.productId);
    if (product && product->storeType == PiggyBank) PiggyBankControl::I().PaySuccess();
    if (product && (product->storeType == CoinPack || product->storeType == JewelPack)) {
        const std::vector<std::string> goods = Split(product->itemConfig, "_");
        if (goods.size() == 2)
            UIControl::I().PurchaseUIFlyReward(product->id, ParseInt(goods[0]).value_or(0),
                                               ParseInt(goods[1]).value_or(0), purchase.isDoubled);
    }
    MsgDispatcher::SendMessage(GlobalEventType::ToolChange, {ToolType::Diamond});
}

}
