#pragma once
#include "game/base/Proj_vekt.hpp"
#include "sdk/purchases/IapNewProcedureBase.hpp"

namespace Proj_vekt {
struct GameProductConfig;
}

namespace Proj_vekt::Iap {

// Purchases in the main game. This is how a screen shows a price and sells a product:
//
//     txtPrice->SetText(IapControl::I().GetProductPrice(product));
//     IapControl::I().RequestBuyProduct(product.price);
//
// Purchased goods are saved together with the order number. The player sees them only once that is on disk, so a
// failing screen can't affect what was paid for.
class IapControl : public IapNewProcedureBase {
public:
    static constexpr const char* adsGameKey = "Proj_vekt.ads";

    static IapControl& I();
    // The next use creates a new instance.
    static void OnDispose();

    // Asks the store for the prices of all products.
    void LoadProductInfo();
    // Whether the products have been read.
    static bool CheckInit();

    // Null if no product has this key.
    const GameProductConfig* GetProductConfigByBackProductId(const std::string& gameKey) const;
    // The price in the player's currency. Until the store has sent it, returns the price from the table and asks the
    // store again.
    std::string GetProductPrice(const GameProductConfig& product);

    // If the player is free of adverts through another product, this one also counts as owned and is no longer offered.
    bool HaveCommodity(const std::string& gameKey) const override;
    // On this phone, and through a mark in the save on every other phone where the player enters the game.
    void RemoveAds();

    void UpdateIap() override;

protected:
    // Prevents accidental purchases: a second tap on the store's "Pay" would hit the product underneath, and a third
    // would pay for it.
    bool MaySell() const override;
    void ShowWaitLodingUI() override {}
    void CloseWaitLodingUI() override {}
    void DeliverRestoreOrders(const std::vector<std::string>& productIDs) override;
    bool ReceiveConsumableCommodity(CommdityChannel channel, const std::string& gameKey) override;
    void ReshNonConsumableState(const std::string& gameKey) override;
    std::vector<std::string> DeliveredOrders() const override;
    void SetDeliveredOrders(const std::vector<std::string>& orderIds) override;

private:
    static constexpr double SecondsToSee = 1.5, SecondsToAskAgain = 60;
    struct Purchase {
        int productId = 0;
        bool isDoubled = false; // the first purchase of a jewel pack
    };
    void Show(const Purchase& purchase);
    void ShowGoods(const GameProductConfig& product, bool isDoubled);

    static inline Own<IapControl> instance_;
    std::vector<Purchase> unseen_;
    double shownAt_ = -SecondsToSee; // when the last one was shown, in unscaled time
    double pricesAskedFor_ = 0;      // in unscaled time
    bool isRestoring_ = false;
};

}
