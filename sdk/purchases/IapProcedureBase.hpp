#pragma once
#include "sdk/purchases/IIap.hpp"

namespace GameFramework {

// A simpler base class for a game's purchases: it uses the store's product ids and passes every delivery straight on.
class IapProcedureBase : public IIap {
public:
    void RequestBuyProduct(const std::string& productID, const std::string& ext = {}) {
        StartBuyProduct(productID, ext);
    }
    void RequestRestore() { StartRestoreOrders(); }
    void CheckSubscriptionResult(const std::string& gameKey) { CheckSubscription(gameKey); }
    // Whether productID is the store's id for this product of the game.
    bool CheckProductId(const std::string& gameKey, const std::string& productID) const;
    virtual std::string GetCurrProductId(const std::string& gameKey) const;

protected:
    virtual void SendProduct(const std::string& productID) = 0;
    virtual void SubscriptionResult(const std::string& productID, int status, const std::string& expiresDate) = 0;
    virtual void SendRestoreOrdersProduct(const std::vector<std::string>& productIDs) = 0;
    virtual void SendFixOrdersProduct(const std::vector<std::string>& productIDs) = 0;
    virtual void SendFailedOrdersProduct(const std::vector<std::string>& productIDs) = 0;

    bool DeliverProduct(const std::string& productID) override {
        SendProduct(productID);
        return true;
    }
    bool DeliverFixOrders(const std::vector<std::string>& productIDs) override {
        SendFixOrdersProduct(productIDs);
        return true;
    }
    bool DeliverFailedOrders(const std::vector<std::string>& productIDs) override {
        SendFailedOrdersProduct(productIDs);
        return true;
    }
    void DeliverRestoreOrders(const std::vector<std::string>& productIDs) override {
        SendRestoreOrdersProduct(productIDs);
    }
    void OnSubscriptionResult(const std::string& productID, int status, const std::string& expiresDate) override {
        SubscriptionResult(productID, status, expiresDate);
    }
};

}
