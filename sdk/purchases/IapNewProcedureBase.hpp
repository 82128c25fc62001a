#pragma once
#include "sdk/purchases/Commodity.hpp"
#include "sdk/purchases/IIap.hpp"

namespace GameFramework {

// Base class for a game's purchases, by the game's own product keys. It knows what the player owns for good and doesn't
// sell it twice; the game hands out the goods.
//
//     class IapControl : public IapNewProcedureBase {
//         bool ReceiveConsumableCommodity(CommdityChannel, const std::string& gameKey) override { return Give(gameKey); }
//         void ReshNonConsumableState(const std::string& gameKey) override { ... }
//     };
class IapNewProcedureBase : public IIap {
public:
    void InitIap(bool useFrameworkLoading, bool = true) override;

    void RequestBuyProduct(const std::string& gameKey, const std::string& ext = {}, bool = true, bool = false);
    // Asks the host only if there is something that could be restored.
    void RequestRestoreBuy();
    void RequestCheckSubscription(const std::string& gameKey) { CheckSubscription(gameKey); }
    void RequestCheckAllSubscription();

    // Whether the player owns it for good, or has an active subscription.
    virtual bool HaveCommodity(const std::string& gameKey) const;
    const Commodity* TryGetCommodity(const std::string& gameKey) const { return commodities_.Find(gameKey); }

protected:
    bool DeliverProduct(const std::string& productID) override;
    bool DeliverFixOrders(const std::vector<std::string>& productIDs) override;
    bool DeliverFailedOrders(const std::vector<std::string>& productIDs) override;
    void DeliverRestoreOrders(const std::vector<std::string>& productIDs) override;
    void OnSubscriptionResult(const std::string& productID, int status, const std::string& expiresDate) override;

    // Gives the goods of a consumable product. Return false if there are none for this key; the order then stays open.
    virtual bool ReceiveConsumableCommodity(CommdityChannel channel, const std::string& gameKey) = 0;
    // Called when the player gets the product, or when its subscription starts or ends.
    virtual void ReshNonConsumableState(const std::string& gameKey) = 0;
    // The same; state is 1 for owned or started, 2 for ended.
    virtual void ReshNonConsumableState(const std::string& gameKey, int state) {}

    // Changes what the player owns and saves it at once. An existing entry stays as it is.
    void AddCommodity(const std::string& gameKey, const std::string& productType, int state,
                      const std::string& dataTime = {});
    void RemoveCommodity(const std::string& gameKey);

private:
    bool DeliverAll(const std::vector<std::string>& productIDs, CommdityChannel channel);
    bool DeliverProductById(const std::string& productID, CommdityChannel channel);
    void Refresh(const std::string& gameKey, int state);
    void SaveCommodities() const;

    bool isRead_ = false, isDesignMode_ = false;
    OrderedMap<std::string, Commodity> commodities_;
};

}
