#pragma once
#include "sdk/purchases/Commodity.hpp"
#include "sdk/purchases/IIap.hpp"

namespace GameFramework {

// The base of a game's purchases, by the game's own product keys. It knows what the player owns for good and sells none of
// it twice; the game gives the goods.
//
//     class IapControl : public IapNewProcedureBase {
//         bool ReceiveConsumableCommodity(CommdityChannel, const std::string& gameKey) override { return Give(gameKey); }
//         void ReshNonConsumableState(const std::string& gameKey) override { ... }
//     };
class IapNewProcedureBase : public IIap {
public:
    void InitIap(bool useFrameworkLoading, bool = true) override;

    void RequestBuyProduct(const std::string& gameKey, const std::string& ext = {}, bool = true, bool = false);
    // Asks the host only while there is something that could come back.
    void RequestRestoreBuy();
    void RequestCheckSubscription(const std::string& gameKey) { CheckSubscription(gameKey); }
    void RequestCheckAllSubscription();

    // Owned for good, or a subscription that runs.
    virtual bool HaveCommodity(const std::string& gameKey) const;
    const Commodity* TryGetCommodity(const std::string& gameKey) const { return commodities_.Find(gameKey); }

protected:
    bool DeliverProduct(const std::string& productID) override;
    bool DeliverFixOrders(const std::vector<std::string>& productIDs) override;
    bool DeliverFailedOrders(const std::vector<std::string>& productIDs) override;
    void DeliverRestoreOrders(const std::vector<std::string>& productIDs) override;
    void OnSubscriptionResult(const std::string& productID, int status, const std::string& expiresDate) override;

    // Gives the goods of a product that is used up. False when there are none by this key: the order stays open.
    virtual bool ReceiveConsumableCommodity(CommdityChannel channel, const std::string& gameKey) = 0;
    // The player owns the product now, or its subscription has begun or ended.
    virtual void ReshNonConsumableState(const std::string& gameKey) = 0;
    // The same, with 1 for owned or begun and 2 for ended.
    virtual void ReshNonConsumableState(const std::string& gameKey, int state) {}

    // What the player owns; saved at once. One that is there already stays as it is.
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
