#include "engine/base/Text.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"
#include "sdk/purchases/IIap.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/purchases/PaidOrders.hpp"
#include <algorithm>
#include <set>

// The orders that the host lists: each is delivered once, saved, and then confirmed.
namespace GameFramework {
namespace {

constexpr const char* DeliveredOrdersKey = "GF_DeliveredOrders";

}

void IIap::HandlePlatOrders(bool isFixOrders, std::vector<PlatOrderInfo> orders) {
    if (!CanDeliver()) return; // the host lists them again
    // An order for a product that isn't sold here can't be delivered. One without a number can't be confirmed, so it
    // would never end.
    auto isForeign = [&](const PlatOrderInfo& order) {
        return order.orderId.empty() || !FindProductByProductId(order.productID);
    };
    for (const PlatOrderInfo& order : orders)
        if (isForeign(order)) CLog::IAPLog("IAP:不需要本玩法处理：productID=" + order.productID + " ");
    std::erase_if(orders, [&](const PlatOrderInfo& order) {
        if (!isForeign(order)) return false;
        CLog::IAPLog("IAP:移除非本玩法处理的订单：productID=" + order.productID + " ");
        return true;
    });
    if (orders.empty()) return CLog::IAPLog("IAP:没有需要处理的订单");
    CLog::IAPLog(
        Format("IAP:异常订单处理：isFixOrders={0} 订单个数={1}", isFixOrders, static_cast<int>(orders.size())));

    auto isDue = [&](const PlatOrderInfo& order) {
        return isFixOrders || (order.orderStats == "1" && order.clientStatus == "0");
    };
    if (std::ranges::none_of(orders, isDue)) return CLog::IAPLog("IAP:没有需要处理的正确状态订单");
    std::erase_if(orders, [&](const PlatOrderInfo& order) {
        return isDue(order) && !DeliverOnce(order.orderId, order.productID, [&] {
                   return isFixOrders ? DeliverFixOrders({order.productID}) : DeliverFailedOrders({order.productID});
               });
    });
    if (!SaveDeliveries()) return; // try again next time

    for (const PlatOrderInfo& order : orders) {
        if (!isFixOrders && order.orderStats != "1") continue;
        if (isFixOrders)
            IapManager::Instance()->FixOrderResultByPlatStatic(order.orderId, "1", "");
        else
            IapManager::Instance()->BuySuccessCallBackFormUserStatic(order.orderId);
        // If the player is still waiting for it, an answer from the host was lost. But this may also have been an older
        // order, so from now on nobody knows which request the next answer belongs to.
        const bool isAskedFor = std::ranges::count(requests_, order.productID) > 0;
        std::ranges::replace(requests_, order.productID, "");
        if (orders_.Remove(order.orderId) || isAskedFor) CloseWaiting();
    }
}

// A login may have brought a save from before a purchase.
void IIap::DeliverAgain() {
    const std::vector<std::string> delivered = DeliveredOrders();
    const std::set<std::string> known(delivered.begin(), delivered.end());
    for (const PaidOrder& order : PaidOrders::All())
        if (order.isGiven && order.user == GlobalData::LoginUserID() && !known.contains(order.orderId) &&
            FindProductByProductId(order.productID))
            DeliverOnce(order.orderId, order.productID, [&] { return DeliverFailedOrders({order.productID}); });
    SaveDeliveries();
}

// Records the order as soon as its goods are given. An order that fails stays open and doesn't affect the others.
bool IIap::DeliverOnce(const std::string& orderId, const std::string& productID, const std::function<bool()>& deliver) {
    std::vector<std::string> delivered = DeliveredOrders();
    if (std::ranges::count(delivered, orderId) > 0) {
        // This save may come from the account, after the device lost its own together with its list of paid orders.
        if (PaidOrders::Add(orderId, productID)) isSaved_ = false;
        return true;
    }
    // Another user's order. Either the goods were given and the host doesn't know yet, or the order stays open until
    // that user plays again.
    const std::optional<PaidOrder> known = PaidOrders::Find(orderId);
    if (known && known->user != GlobalData::LoginUserID()) return known->isGiven;
    try {
        if (!deliver()) {
            CLog::Error("发送道具失败:" + orderId);
            return false;
        }
    } catch (const std::exception& error) {
        CLog::Error("发送道具失败:" + orderId, error.what());
        return false;
    }
    delivered.push_back(orderId);
    isSaved_ = false;
    SetDeliveredOrders(delivered);
    PaidOrders::Add(orderId, productID);
    return true;
}

// False if the goods aren't on disk yet: then the host must not be told.
bool IIap::SaveDeliveries() {
    if (isSaved_) return true;
    {
        const SaveTogether goodsAndOrders;
        if (!DataManagerPool::Instance().SaveData() || !UserDataPrefs::OnSave()) return false;
    }
    return isSaved_ = FinishSaves();
}

std::vector<std::string> IIap::DeliveredOrders() const {
    std::string text = UserDataPrefs::GetString(DeliveredOrdersKey);
    return text.empty() ? std::vector<std::string>() : Split(text, ",");
}

void IIap::SetDeliveredOrders(const std::vector<std::string>& orderIds) {
    UserDataPrefs::SetString(DeliveredOrdersKey, Join(orderIds, ","));
}

void IIap::StartRestoreOrders() {
    if (!IsReady()) return;
    IapManager::Instance()->StartRestoreStatic();
    ShowWaiting();
}

void IIap::OnRestoreOrders(const std::vector<PlatOrderInfo>& orders) {
    CloseWaiting();
    if (orders.empty()) return;
    std::vector<std::string> ids;
    for (const PlatOrderInfo& order : orders) {
        CLog::IAPLog("IAP: 恢复商品:data=[" + order.productID + "]");
        const ProductData* product = FindProductByProductId(order.productID);
        if (!product || product->productType != IapDefine::Consumable || order.orderId.empty())
            ids.push_back(order.productID);
        else // only once, however often the player taps
            DeliverOnce(order.orderId, order.productID, [&] { return DeliverFailedOrders({order.productID}); });
    }
    DeliverRestoreOrders(ids);
    SaveDeliveries();
    Host().ShowToast(GameFrameWorkLang::Get(GameFrameWorkLangKey::IapRestoreSuc));
}

}
