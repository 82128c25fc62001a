#include "game/home/shop/IapControl.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "game/home/rewards/RewardUI.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/shop/TipsUI.hpp"
#include "game/home/shop/offers/DiamondLimitedControl.hpp"
#include "game/home/shop/offers/ItemBagControl.hpp"
#include "game/home/shop/offers/PiggyBankControl.hpp"
#include "game/home/shop/store/DiamondsBuyPopUI.hpp"
#include "game/home/shop/store/StorePurchaseUI.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/purchases/IapManager.hpp"

namespace Proj_vekt::Iap {

using namespace UI::MainMenu;

IapControl& IapControl::I() {
    if (!instance_) instance_ = Make<IapControl>();
    return *instance_;
}

void IapControl::OnDispose() { instance_ = nullptr; }

void IapControl::LoadProductInfo() {
    pricesAskedFor_ = engine::Time().UnscaledTime();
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
    // The game may have started without a network.
    if (info.sku.empty() && engine::Time().UnscaledTime() - pricesAskedFor_ >= SecondsToAskAgain) LoadProductInfo();
    CLog::Log("money:", info.sku, info.title, info.description, info.price, info.country);
    return info.sku.empty() ? product.priceText.Value() : info.country + info.price;
}

// ---- Delivery

// If they do, the counters at the top of the screen count up as they arrive.
static bool CoinsFly(const GameProductConfig& product) {
    return product.storeType == GameProductConfig::CoinPack || product.storeType >= GameProductConfig::JewelPack;
}

// Nothing may fail once the goods are given: the order would stay open and give them again.
bool IapControl::ReceiveConsumableCommodity(CommdityChannel, const std::string& gameKey) {
    const GameProductConfig* product = GetProductConfigByBackProductId(gameKey);
    Ref<LocalDataManager> save = GameModule::LocalData();
    if (!product || !save) {
        CLog::Error("A paid product can't be delivered", gameKey);
        return false;
    }
    bool isDoubled = product->storeType == GameProductConfig::JewelPack && !save->HasPurchasedJewelKey(product->price);
    ToolControl::I().GetMultiReward(product->itemConfig, isDoubled ? 2 : 1, !CoinsFly(*product));
    if (isDoubled) save->SetPurchasedJewelKey(product->price);
    switch (product->storeType) {
    case GameProductConfig::PiggyBank: save->bankNum() = 0; break;
    case GameProductConfig::LimitedItemBag:
        Guarded("The offer", [] { ItemBagControl::I().OnPurChaseLimitedSuccess(); });
        break;
    case GameProductConfig::DiamondBag:
        Guarded("The offer", [] { DiamondLimitedControl::I().ExitedDiamondBag(); });
        break;
    default: break;
    }
    if (product->NoAds == 1) RemoveAds();
    Guarded("The first purchase", [] { UIControl::I().GiveFirstCharge(); });
    unseen_.push_back({product->id, isDoubled});
    return true;
}

void IapControl::DeliverRestoreOrders(const std::vector<std::string>& productIDs) {
    isRestoring_ = true;
    IapNewProcedureBase::DeliverRestoreOrders(productIDs);
    isRestoring_ = false;
}

// The only product of this kind removes adverts. Its goods come with the purchase, not when it is restored.
void IapControl::ReshNonConsumableState(const std::string& gameKey) {
    const GameProductConfig* product = GetProductConfigByBackProductId(gameKey);
    const bool hasGoods = product && !isRestoring_ && !product->itemConfig.empty();
    if (hasGoods) ToolControl::I().GetReward(product->itemConfig, true);
    RemoveAds();
    Guarded("The first purchase", [] { UIControl::I().GiveFirstCharge(); });
    unseen_.push_back({hasGoods ? product->id : 0});
}

void IapControl::RemoveAds() {
    GameModule::LocalData()->localData.HasNoAds = true;
    Guarded("No adverts", [] { AdsManager::Instance()->SetRemoveAds_M(); });
    MsgDispatcher::SendToAll(GlobalEventType::CommodityChange);
}

bool IapControl::HaveCommodity(const std::string& gameKey) const {
    return IapNewProcedureBase::HaveCommodity(gameKey) ||
           (gameKey == adsGameKey && AdsManager::Instance()->IsOpenRemoveAds_Override());
}

std::vector<std::string> IapControl::DeliveredOrders() const {
    return GameModule::LocalData()->localData.DeliveredOrders;
}
void IapControl::SetDeliveredOrders(const std::vector<std::string>& orderIds) {
    GameModule::LocalData()->localData.DeliveredOrders = orderIds;
}

// ---- What the player sees, in the frame after the delivery

// A battle, from its loading onwards, would continue behind the goods. They wait until it is paused or over; a duel
// can't be paused.
static bool IsInBattle() {
    using enum Constant::PlayStateEnum;
    const Constant::PlayStateEnum state = LevelControl::I().CurPlayState;
    return PVPController::I().ActiveUpdate || (state >= Enter && state <= Running) || state == Again;
}

void IapControl::UpdateIap() {
    IapNewProcedureBase::UpdateIap();
    // One after another if each has its own screen, with the gift for the first purchase in between. Purchases paid for
    // before the game started wait for the home screen.
    while (!unseen_.empty() && !GameModule::UI().GetUI<RewardUI>() && !GameModule::UI().GetUI<TaskAwardGetUI>() &&
           !GameModule::UI().GetUI<Proj_tavriLoadingUI>() && !IsInBattle()) {
        const Purchase purchase = unseen_.front();
        unseen_.erase(unseen_.begin());
        Show(purchase);
    }
}

bool IapControl::MaySell() const { return unseen_.empty() && engine::Time().UnscaledTime() - shownAt_ >= SecondsToSee; }

void IapControl::Show(const Purchase& purchase) {
    shownAt_ = engine::Time().UnscaledTime();
    CLog::IAPLog("IAP:goods given", purchase.productId, purchase.isDoubled);
    GameModule::UI().Close<TipsUI>();
    UIControl& home = UIControl::I();
    home.SetPurchaseSuccessStatus();
    MsgDispatcher::SendToAll(GlobalEventType::ToolChange, {ToolType::Diamond});
    if (const GameProductConfig* product = GameModule::Config().dicGameProduct.Find(purchase.productId))
        ShowGoods(*product, purchase.isDoubled);
    // If the goods have a screen, it comes first and checks this when it closes.
    if (!GameModule::UI().GetUI<RewardUI>()) home.CheckFirstCharge();
}

void IapControl::ShowGoods(const GameProductConfig& product, bool isDoubled) {
    switch (product.storeType) {
    case GameProductConfig::CoinPack:
    case GameProductConfig::JewelPack:
        if (Ref<StorePurchaseUI> store = UIControl::I().StoreUI()) store->RefreshJewelPackExtra();
        GameModule::UI().Refresh<DiamondsBuyPopUI>();
        for (const ToolControl::Goods& goods : ToolControl::ReadGoods(product.itemConfig))
            UIControl::I().PurchaseUIFlyReward(product.id, goods.id, goods.count, isDoubled);
        break;
    case GameProductConfig::PiggyBank: PiggyBankControl::I().PaySuccess(); break;
    case GameProductConfig::DiamondBag: DiamondLimitedControl::I().ShowRewardUI(); break;
    default: GameModule::UI().Show<RewardUI>({product.itemConfig});
    }
}

}
