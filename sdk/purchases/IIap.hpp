#pragma once
#include "engine/time/Routine.hpp"
#include "framework/core/GameFramework.hpp"
#include "sdk/purchases/ProductTable.hpp"

namespace GameFramework {

// An order as the host lists it.
struct PlatOrderInfo {
    std::string orderId, productID, orderStats, clientStatus, msg, orderSign, platOrderNo, productId, productPrice,
        platCreateTime;
};

// What the store says about a product, for the shops.
struct ProductInfo {
    std::string sku, title, description, price, country;
};

// Why a product is being delivered.
enum class CommdityChannel { Buy, FixOrders, FailedOrders, RestoreOrders };
BOOST_DESCRIBE_ENUM(CommdityChannel, Buy, FixOrders, FailedOrders, RestoreOrders)

// Runs a game's purchases, from the request through the host's answers to the delivery, which subclasses do.
//
// Paid goods are never lost and never given twice. They are saved first, together with their order number; only then is
// the host told that the order is done. Until then the host lists the order again, every few seconds and after a
// restart. Nothing is given before the player has entered the game: the login may still bring another save. If a later
// login brings a save from before the purchase, the goods are given again (PaidOrders). Orders that are paid late, for
// example after a parent's approval, wait for the user who made them.
class IIap : public Counted {
public:
    // Reads the products, then registers with IapManager. With useFrameworkLoading, the framework's loading screen
    // shows during a purchase, otherwise ShowWaitLodingUI.
    virtual void InitIap(bool useFrameworkLoading, bool = true);

    // productID is the store's id; ext goes to the host unchanged.
    void StartBuyProduct(const std::string& productID, const std::string& ext);
    void StartRestoreOrders();
    void CheckSubscription(const std::string& gameKey);
    void ManageSubscription(const std::string& gameKey);
    void ManageAllSubscription();

    // Asks the host for titles and prices; GetProductInfo returns them later.
    void LoadProductInfo(const std::vector<std::string>& gameKeys);
    ProductInfo GetProductInfo(const std::string& gameKey);
    // Reports that the player sees these products.
    void ReportPayShow(const std::vector<std::string>& gameKeys);

    const ProductData* GetProductData(const std::string& gameKey) const { return table_.FindByKey(gameKey); }
    const ProductData* FindProductByProductId(const std::string& productID) const {
        return table_.FindByProductId(productID);
    }

    // The host's answers. An empty order id means that there will be no order.
    void SetCurrOrderId(const std::string& orderId);
    void OnPlatSucceed(const std::string& orderId);
    void OnPayFailed(const std::string& orderId);
    void HandlePlatOrders(bool isFixOrders, std::vector<PlatOrderInfo> orders);
    void OnRestoreOrders(const std::vector<PlatOrderInfo>& orders);
    void OnSubscriptionCallback(const std::string& productID, const std::string& iStatue,
                                const std::string& expiresDate);
    // Called every frame.
    virtual void UpdateIap();

protected:
    // False until the player has seen what the last purchase brought.
    virtual bool MaySell() const { return true; }
    // Give the goods. Return false if that wasn't possible; the order then stays open.
    virtual bool DeliverProduct(const std::string& productID) { return false; }
    virtual bool DeliverFixOrders(const std::vector<std::string>& productIDs) { return false; }
    virtual bool DeliverFailedOrders(const std::vector<std::string>& productIDs) { return false; }
    virtual void DeliverRestoreOrders(const std::vector<std::string>& productIDs) {}
    virtual void ProductBuyOver(bool success) {}
    // 1: active, 2: ended.
    virtual void OnSubscriptionResult(const std::string& productID, int status, const std::string& expiresDate) {}
    virtual void ShowWaitLodingUI() = 0;
    virtual void CloseWaitLodingUI() = 0;
    virtual void ShowUnFinishOrderTips(Callback<void(int)> callback) {}
    // Called once the products have been read.
    virtual void InitOver();

    // The orders whose goods were given; goods of an order that is missing here are given again. By default this is a
    // stored setting. If a game keeps the list in the same file as its goods, they can't be given twice, even if the
    // program is killed while saving.
    virtual std::vector<std::string> DeliveredOrders() const;
    virtual void SetDeliveredOrders(const std::vector<std::string>& orderIds);

    const ProductTable& Table() const { return table_; }
    bool IsReady() const { return isSupportPay_ && isInited_; }

private:
    Routine LoadProducts();
    void OnExitLogic(const Values&);
    void ShowWaiting();
    void StartWaiting();
    void CloseWaiting();
    void CheckTimeOut();
    std::string TakeRequest();
    bool CanDeliver() const;
    void AskForFailedOrders();
    void DeliverAgain();
    bool DeliverOnce(const std::string& orderId, const std::string& productID, const std::function<bool()>& deliver);
    bool SaveDeliveries();

    bool isSupportPay_ = true, isInited_ = false, useFrameworkLoading_ = false;
    ProductTable table_;

    // Requested products that have no order yet, and the open orders with their products. An order whose product isn't
    // known is delivered from the host's list.
    std::vector<std::string> requests_;
    OrderedMap<std::string, std::string> orders_;
    bool isSaved_ = true; // everything that was given

    std::optional<double> waitStart_; // while the player waits for the host
    double lastFixOrders_ = 0, lastFailedOrders_ = 0;
};

}
