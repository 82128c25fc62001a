#include "sdk/purchases/IapManager.hpp"
#include "engine/base/Log.hpp"
#include "sdk/HostShortcuts.hpp"
#include "sdk/Util.hpp"

namespace GameFramework {
namespace {

constexpr LogTAG IAP = LogTAG::IAP;
constexpr const HostClass& Pay = AndroidClass::PayManagerTemplate;

// Skips entries that aren't objects. A text that isn't a list has no orders.
std::vector<PlatOrderInfo> DataParesOrders(const std::string& text) {
    auto entries = Util::DataParses(text);
    if (!entries) engine::Log("解析订单信息错误=====" + WithoutSecrets(text));
    std::vector<PlatOrderInfo> orders;
    for (const Json& entry : entries.value_or(std::vector<Json>())) {
        if (!entry.IsObject()) continue;
        auto text = [&](const char* key) { return entry[key].ToText(); };
        orders.push_back({text("orderNo"),
                          text("prodId"),
                          text("platStatus"),
                          text("clientStatus"),
                          {},
                          text("orderSign"),
                          text("platOrderNo"),
                          text("productId"),
                          text("productPrice"),
                          text("platCreateTime")});
    }
    return orders;
}

}

void IapManager::OnUpdate() {
    if (IapProcedure) IapProcedure->UpdateIap();
}

void IapManager::LoadProductInfo_Override(const std::vector<std::string>& gameKeys) {
    if (IapProcedure)
        IapProcedure->LoadProductInfo(gameKeys);
    else
        CLog::Error("请先初始化内购");
}

ProductInfo IapManager::GetProductInfo_Override(const std::string& gameKey) {
    if (IapProcedure) return IapProcedure->GetProductInfo(gameKey);
    CLog::Error("请先初始化内购");
    return {};
}

// ---- Calls to the host. Lines that start with "调用代理层" are logged even while the SDK is ignored.

bool IapManager::IsSupportPayStatic() { return Game.CallLogged<bool>(IAP, "isSupportPayStatic", ""); }

bool IapManager::IsNeedResotreStatic() {
    bool needed = Game.CallLogged<bool>(IAP, "isNeedResotreStatic", "");
    CLog::IAPLog(Format("调用代理层isNeedResotreStatic: 结果为:[{0}]", needed));
    return needed;
}

void IapManager::StartRestoreStatic() {
    CLog::IAPLog("调用代理层startRestoreStatic:");
    Game.CallLogged(IAP, "startRestoreStatic", "");
}

bool IapManager::HasUnFinishOrderStatic(const std::string& productID) {
    bool has = Game.CallLogged<bool>(IAP, "hasUnFinishOrderStatic", "productID[{0}]", productID);
    CLog::IAPLog(Format("调用代理层hasUnFinishOrderStatic:productID[{0}] 结果为:[{1}]", productID, has));
    return has;
}

void IapManager::NewOrderInfoByGameStatic(const std::string& productID, const std::string& ext) {
    CLog::IAPLog("调用代理层newOrderInfoByGameStatic:productID[" + productID + "]ext[" + ext + "]");
    Game.CallLogged(IAP, "newOrderInfoByGameStatic", "productID[{0}]ext[{1}]", productID, ext);
}

void IapManager::BuySuccessCallBackFormUserStatic(const std::string& orderId) {
    CLog::IAPLog("调用代理层buySuccessCallBackFormUserStatic:orderId[" + orderId + "]");
    Game.CallLogged(IAP, "buySuccessCallBackFormUserStatic", "orderId[{0}]", orderId);
}

void IapManager::GetFailedOrdersByPlatStatic() { Game.CallStatic("getFailedOrdersByPlatStatic"); }
void IapManager::GetFixOrdersByPlatStatic() { Game.CallStatic("getFixOrdersByPlatStatic"); }

void IapManager::FixOrderResultByPlatStatic(const std::string& orderId, const std::string& orderStats,
                                            const std::string& msg) {
    constexpr const char* arguments = "orderId[{0}]orderStats[{1}]msg[{2}]";
    CLog::IAPLog("调用代理层fixOrderResultByPlatStatic:" + Format(arguments, orderId, orderStats, msg));
    Game.CallLogged(IAP, "fixOrderResultByPlatStatic", arguments, orderId, orderStats, msg);
}

int IapManager::GetZhifuCheckIntervalStatic() {
    int interval = Game.CallLogged<int>(IAP, "getZhifuCheckIntervalStatic", "");
    CLog::IAPLog(Format("调用代理层getZhifuCheckIntervalStatic: 结果为:[{0}]", interval));
    return interval;
}

void IapManager::GetSubscriptionResultStatic(const std::string& productID, const std::string& productKey) {
    CLog::IAPLog(Format("调用代理层getSubscriptionResultStatic:pProductID[{0}]pProductKey[{1}]", productID,
                        PersonalText(productKey)));
    Pay.CallStatic("getSubscriptionResultStatic", productID, productKey);
}

int IapManager::GetMarketTypeStatic() { return Pay.CallLogged<int>(IAP, "getMarketTypeStatic", ""); }
void IapManager::LoadProductInfoStatic(const std::string& skus) {
    Pay.CallLogged(IAP, "loadProductInfoStatic", "skus[{0}]", skus);
}
std::string IapManager::GetProductInfoStatic(const std::string& skus) {
    return Pay.CallLogged<std::string>(IAP, "getProductInfoStatic", "skus[{0}]", skus);
}
void IapManager::ManageAllSubscriptionStatic() { Pay.CallLogged(IAP, "manageAllSubscriptionStatic", ""); }
void IapManager::ManageSubscriptionStatic(const std::string& sku) {
    Pay.CallLogged(IAP, "manageSubscriptionStatic", "sku[{0}]", sku);
}

// ---- The host's answers

void IapManager::startNewOrderCallback(std::string text) {
    Json answer = Util::DataParse(text);
    if (!answer.IsObject()) return;
    std::string orderId = answer["orderId"].ToText();
    engine::Log("SDK回调startNewOrderCallback orderId[" + orderId + "]");
    if (!IapProcedure) return;
    if (orderId.empty()) engine::Log("订单为空");
    IapProcedure->SetCurrOrderId(orderId);
}

void IapManager::platSucceedCallback(std::string text) {
    Json answer = Util::DataParse(text);
    if (!answer.IsObject()) return;
    engine::Log(Format("解析SDK回调信息[{0}]", static_cast<int>(answer.Keys().size())));
    std::string orderId = answer["orderId"].ToText();
    engine::Log("SDK回调platSucceedCallback orderId[" + orderId + "]");
    if (IapProcedure) IapProcedure->OnPlatSucceed(orderId);
}

void IapManager::payFailedCallback(std::string text) {
    Json answer = Util::DataParse(text);
    if (!answer.IsObject()) return;
    std::string orderId = answer["orderId"].ToText();
    engine::Log("SDK回调payFailedCallback orderId[" + orderId + "] errorMsg[" + answer["errorMsg"].ToText() + "]");
    if (IapProcedure) IapProcedure->OnPayFailed(orderId);
}

void IapManager::getFailedOrdersByPlatCallback(std::string text) {
    engine::Log("SDK回调getFailedOrdersByPlatCallback[" + WithoutSecrets(text) + "]");
    if (IapProcedure) IapProcedure->HandlePlatOrders(false, DataParesOrders(text));
}

void IapManager::getFixOrdersByPlatCallback(std::string text) {
    engine::Log("SDK回调getFixOrdersByPlatCallback[" + WithoutSecrets(text) + "]");
    if (IapProcedure) IapProcedure->HandlePlatOrders(true, DataParesOrders(text));
}

void IapManager::startRestoreStaticCallback(std::string text) {
    engine::Log("IAP: 恢复购买的回调:data=[" + WithoutSecrets(text) + "]");
    if (IapProcedure) IapProcedure->OnRestoreOrders(DataParesOrders(text));
}

void IapManager::getSubscriptionResultCallBack(std::string text) {
    engine::Log("IAP: getSubscriptionResultCallBack:data=[" + WithoutSecrets(text) + "]");
    Json answer = Util::DataParse(text);
    if (!answer.IsObject()) return;
    std::string product = answer["pProductID"].ToText(), status = answer["iStatue"].ToText(),
                expires = answer["expiresDate"].ToText();
    engine::Log("SDK回调getSubscriptionResultCallBack pProductID[" + product + "] iStatue[" + status +
                "]  expiresDate[" + expires + "]");
    if (IapProcedure) IapProcedure->OnSubscriptionCallback(product, status, expires);
}

}
