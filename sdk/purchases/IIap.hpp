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

// What the store says of a product, for the shops.
struct ProductInfo {
    std::string sku, title, description, price, country;
};

// How a product reached its delivery.
enum class CommdityChannel { Buy, FixOrders, FailedOrders, RestoreOrders };
BOOST_DESCRIBE_ENUM(CommdityChannel, Buy, FixOrders, FailedOrders, RestoreOrders)

// Runs the purchases of a game: from the request over the host's answers to the delivery, which subclasses do.
//
// What was paid is never lost and never given twice. The goods are saved first, together with the number of their order;
// only then the host hears that the order is done. Until it has heard that it names the order again, every few seconds
// and after a new start. Before the player has entered the game nothing is given: the login may still bring another save.
// If a later login brings one from before the purchase, the goods are given again (PaidOrders). What is paid late, as after a
// parent's approval, waits for the user who has asked for it.
class IIap : public Counted {
public:
    // Reads the products; then the procedure takes its place in IapManager. With useFrameworkLoading the framework's
    // cover shows that a purchase runs, otherwise ShowWaitLodingUI.
    virtual void InitIap(bool useFrameworkLoading, bool = true);

    // By the store's id; ext goes to the host as it is.
    void StartBuyProduct(const std::string& productID, const std::string& ext);
    void StartRestoreOrders();
    void CheckSubscription(const std::string& gameKey);
    void ManageSubscription(const std::string& gameKey);
    void ManageAllSubscription();

    // Asks the host for titles and prices; later GetProductInfo knows them.
    void LoadProductInfo(const std::vector<std::string>& gameKeys);
    ProductInfo GetProductInfo(const std::string& gameKey);
    // The player sees these products.
    void ReportPayShow(const std::vector<std::string>& gameKeys);

    const ProductData* GetProductData(const std::string& gameKey) const { return table_.FindByKey(gameKey); }
    const ProductData* FindProductByProductId(const std::string& productID) const {
        return table_.FindByProductId(productID);
    }

    // What the host answers. An empty order id means that there will be no order.
    void SetCurrOrderId(const std::string& orderId);
    void OnPlatSucceed(const std::string& orderId);
    void OnPayFailed(const std::string& orderId);
    void HandlePlatOrders(bool isFixOrders, std::vector<PlatOrderInfo> orders);
    void OnRestoreOrders(const std::vector<PlatOrderInfo>& orders);
    void OnSubscriptionCallback(const std::string& productID, const std::string& iStatue,
                                const std::string& expiresDate);
    // Each frame.
    virtual void UpdateIap();

protected:
    // False until the player has seen the last purchase.
    virtual bool MaySell() const { return true; }
    // Give the goods. False when that was not possible: the order then stays open.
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
    // The products have been read.
    virtual void InitOver();

    // The orders whose goods were given; one that is missing is given again. A game that keeps them in the record of its
    // goods excludes that a program killed between two files gives them twice; by default they are a stored setting.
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

    // The products that were asked for and have no order yet, and the running orders with theirs. One whose product isn't
    // known is delivered from the host's list.
    std::vector<std::string> requests_;
    OrderedMap<std::string, std::string> orders_;
    bool isSaved_ = true; // all that was given

    std::optional<double> waitStart_; // while the player waits for the host
    double lastFixOrders_ = 0, lastFailedOrders_ = 0;
};

}
