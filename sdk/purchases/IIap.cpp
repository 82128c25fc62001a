#include "sdk/purchases/IIap.hpp"
#include "engine/base/Guarded.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/WebRequest.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "framework/ui/ConfirmTips.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "sdk/Util.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/purchases/PaidOrders.hpp"
#include "sdk/reports/ReportManager.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

constexpr double FixOrdersEvery = 30, FailedOrdersEvery = 5, TimeOut = 30;

IapManager& Manager() { return *IapManager::Instance(); }

}

// ---- The products

void IIap::InitIap(bool useFrameworkLoading, bool) {
    MsgDispatcher::AddEventListener(GlobalEventType::ReruRizaExitLogic, {this, &IIap::OnExitLogic});
    isSupportPay_ = Manager().IsSupportPayStatic();
    useFrameworkLoading_ = useFrameworkLoading;
    UpdateManager::Instance()->StartRoutine(LoadProducts());
}

Routine IIap::LoadProducts() {
    std::string path = Folders().streamingAssets + "/ProductConfigs.xml";
    CLog::IAPLog("加载商品配置表=" + path);
    Own<WebRequest> request = Make<WebRequest>(path);
    const bool isLoaded =
        co_await request->Send() && Guarded("The products", [&] { table_ = ProductTable::Read(request->Answer()); });
    if (!isLoaded) CLog::Error("本地不存在内购配置文件");
    lastFixOrders_ = engine::Time().Time() - FixOrdersEvery - 1;
    lastFailedOrders_ = engine::Time().Time() - FailedOrdersEvery - 1;
    isInited_ = true;
    Manager().IapProcedure = this;
    CLog::IAPLog("IAP:内购初始化完成");
    InitOver();
    if (isLoaded) co_return;
    CLog::Error("加载商品配置表发生错误=" + request->ErrorText());
    Host().ShowToast("商品表读取错误，请添加正确的商品表");
}

void IIap::OnExitLogic(const Values&) {
    isInited_ = false;
    table_ = {};
}

void IIap::InitOver() {
    std::vector<std::string> ids;
    for (const auto& [key, product] : table_.products) ids.push_back(product.productID);
    Manager().LoadProductInfoStatic(Join(ids, ":"));
}

void IIap::LoadProductInfo(const std::vector<std::string>& gameKeys) {
    if (!isInited_) return CLog::Error("请先初始化内购");
    std::vector<std::string> ids;
    for (const std::string& key : gameKeys) {
        const ProductData* product = GetProductData(key);
        if (!product) CLog::Warning("对应的GameKey[" + key + "]未找到商品ID");
        ids.push_back(product ? product->productID : "");
    }
    Manager().LoadProductInfoStatic(Join(ids, ":"));
}

ProductInfo IIap::GetProductInfo(const std::string& gameKey) {
    const ProductData* product = GetProductData(gameKey);
    if (!isInited_) {
        CLog::Error("请先初始化内购");
        return {};
    }
    if (!product) {
        CLog::Warning("对应的GameKey[" + gameKey + "]未找到商品ID");
        return {};
    }
    std::string text = Manager().GetProductInfoStatic(product->productID);
    if (text.empty()) return {};
    Json info = Util::DataParse(text);
    if (!info.IsObject()) {
        CLog::Warning("商品信息解析失败");
        return {};
    }
    std::string country = info["priceCountryApiType"].ToText();
    if (country.empty()) country = info["priceCountryApiCode"].ToText();
    return {info["sku"].ToText(), info["title"].ToText(), info["description"].ToText(), info["price"].ToText(),
            country};
}

void IIap::ReportPayShow(const std::vector<std::string>& gameKeys) {
    std::vector<std::string> ids;
    for (const std::string& key : gameKeys) {
        CLog::IAPLog("IAP:PayShow检查Gamekeys[" + key + "]");
        if (const ProductData* product = GetProductData(key))
            ids.push_back(product->productID);
        else
            CLog::IAPLog("IAP:Payshow上报时,商品配置表未包含GameKey=[" + key + "]");
    }
    auto reports = ReportManager::Instance();
    std::vector<pay_show> events;
    for (const std::string& id : ids) {
        CLog::IAPLog("IAP:准备上报[" + id + "]");
        events.push_back(reports->GetNewReportJsonData<pay_show>());
        events.back().sku = id;
    }
    reports->NewReportPayShow(events);
}

// ---- A purchase

void IIap::StartBuyProduct(const std::string& productID, const std::string& ext) {
    CLog::IAPLog("IAP:RequestBuyProduct：productID=[" + productID + "]");
    if (!IsReady() || !MaySell()) return;
    CLog::IAPLog("IAP:StartBuyProduct:productID[" + productID + "]");
    Manager().HasUnFinishOrderStatic(productID);
    CLog::IAPLog("IAP:BugProduct:productID[" + productID + "]");
    if (productID.empty()) return;
    requests_.push_back(productID);
    ShowWaiting();
    Manager().NewOrderInfoByGameStatic(productID, ext);
}

// The product of the request that the host has answered; "" if several are open, as it could be any of them.
std::string IIap::TakeRequest() {
    std::string product = requests_.size() == 1 ? requests_.front() : "";
    if (!requests_.empty()) requests_.pop_back();
    for (std::string& other : requests_) other.clear();
    return product;
}

void IIap::SetCurrOrderId(const std::string& orderId) {
    if (orderId.empty()) {
        CloseWaiting();
        TakeRequest();
    } else if (!orders_.Has(orderId)) { // the host may answer twice
        orders_[orderId] = TakeRequest();
        PaidOrders::Ask(orderId, orders_[orderId]);
        UserDataPrefs::OnSave();
    }
}

void IIap::OnPlatSucceed(const std::string& orderId) {
    if (orderId.empty() || !orders_.Has(orderId)) {
        engine::Log("订单号异常:orderId=[" + orderId + "]  currOrderId=[" + Join(orders_.Keys(), ",") + "]");
        if (!orderId.empty()) AskForFailedOrders();
        return;
    }
    CloseWaiting();
    std::string product = orders_[orderId];
    orders_.Remove(orderId);
    if (product.empty() || !CanDeliver()) return AskForFailedOrders();
    if (!DeliverOnce(orderId, product, [&] { return DeliverProduct(product); }) || !SaveDeliveries()) return;
    Host().ShowToast(GameFrameWorkLang::Get(GameFrameWorkLangKey::IapBuySuc));
    Manager().BuySuccessCallBackFormUserStatic(orderId);
    ProductBuyOver(true);
}

void IIap::OnPayFailed(const std::string& orderId) {
    CloseWaiting();
    if (!orders_.Remove(orderId)) {
        // Either a request or an order has failed. If something was paid for after all, the host still lists it.
        orders_.Clear();
        TakeRequest();
    }
    ProductBuyOver(false);
}

// ---- Waiting for the host

void IIap::ShowWaiting() {
    if (useFrameworkLoading_)
        ConfirmTips::ShowLoadingUI();
    else
        ShowWaitLodingUI();
    StartWaiting();
}

void IIap::StartWaiting() {
    waitStart_ = engine::Time().UnscaledTime();
    engine::Log("开始检测超时：True");
    engine::Log("weekTime：" + ToText(*waitStart_));
}

void IIap::CloseWaiting() {
    if (useFrameworkLoading_)
        ConfirmTips::CloseLoadingUI();
    else
        CloseWaitLodingUI();
    waitStart_.reset();
    ConfirmTips::CloseConfirm();
}

void IIap::CheckTimeOut() {
    if (!waitStart_) return;
    // The time doesn't count while the store's own screen covers or pauses the game: the player may take long there.
    const float frame = engine::Time().UnscaledDeltaTime();
    if (frame > 1 || !GameFrameWorkMono::Instance()->IsFocused()) *waitStart_ += frame;
    if (engine::Time().UnscaledTime() - *waitStart_ < TimeOut) return;
    waitStart_.reset();
    ConfirmTips::ShowConfirm(GameFrameWorkLang::Get(GameFrameWorkLangKey::TimeOutTipes), {this, &IIap::StartWaiting},
                             {this, &IIap::CloseWaiting});
}

void IIap::UpdateIap() {
    if (!IsReady()) return;
    double now = engine::Time().Time();
    if (CanDeliver() && now - lastFixOrders_ > FixOrdersEvery) {
        lastFixOrders_ = now;
        Manager().GetFixOrdersByPlatStatic();
    }
    if (CanDeliver() && now - lastFailedOrders_ > FailedOrdersEvery) {
        DeliverAgain();
        AskForFailedOrders();
    }
    CheckTimeOut();
}

bool IIap::CanDeliver() const { return isInited_ && GameStartEntry::EnterGame && !DataManagerPool::IsSaveDisabled(); }

void IIap::AskForFailedOrders() {
    if (!CanDeliver()) return;
    lastFailedOrders_ = engine::Time().Time();
    Manager().GetFailedOrdersByPlatStatic();
}

// ---- Subscriptions

void IIap::CheckSubscription(const std::string& gameKey) {
    if (!isInited_) return;
    CLog::IAPLog("IAP:发起订阅商品查询：GameKey=[" + gameKey + "]");
    const ProductData* product = GetProductData(gameKey);
    if (!product)
        CLog::IAPLog("IAP:未找到对应商品配置：GameKey=[" + gameKey + "]");
    else if (product->productType != IapDefine::subscription)
        CLog::IAPLog("IAP:该商品不是订阅类型：GameKey=[" + gameKey + "]");
    else
        Manager().GetSubscriptionResultStatic(product->productID, table_.ProductKey);
}

void IIap::ManageSubscription(const std::string& gameKey) {
    if (!isInited_) return;
    CLog::IAPLog("IAP:管理订阅商品查询：GameKey=[" + gameKey + "]");
    const ProductData* product = GetProductData(gameKey);
    if (!product)
        CLog::IAPLog("管理:未找到对应商品配置：GameKey=[" + gameKey + "]");
    else if (product->productType != IapDefine::subscription)
        CLog::IAPLog("管理:该商品不是订阅类型：GameKey=[" + gameKey + "]");
    else
        Manager().ManageSubscriptionStatic(product->productID);
}

void IIap::ManageAllSubscription() { Manager().ManageAllSubscriptionStatic(); }

void IIap::OnSubscriptionCallback(const std::string& productID, const std::string& iStatue,
                                  const std::string& expiresDate) {
    OnSubscriptionResult(productID, iStatue == "1" ? 1 : iStatue == "2" ? 2 : 0, expiresDate);
}

}
