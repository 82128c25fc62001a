#pragma once
#include "game/base/Proj_vekt.hpp"
#include "sdk/purchases/IapNewProcedureBase.hpp"

namespace Proj_vekt {
struct GameProductConfig;
}

namespace Proj_vekt::Iap {

// The purchases of the main game. A screen shows a price and sells:
//
//     txtPrice->SetText(IapControl::I().GetProductPrice(product));
//     IapControl::I().RequestBuyProduct(product.price);
//
// What was bought goes into the player's save together with the number of the order. Only when that is on the disk does
// the player see the goods: a screen that fails can't touch what was paid.
class IapControl : public IapNewProcedureBase {
public:
    static constexpr const char* adsGameKey = "Proj_vekt.ads";

    static IapControl& I();
    // The next use makes a new one.
    static void OnDispose();

    // Asks the store for the prices of all products.
    void LoadProductInfo();
    // The products have been read.
    static bool CheckInit();

    // Null for a key that nothing is sold by.
    const GameProductConfig* GetProductConfigByBackProductId(const std::string& gameKey) const;
    // In the player's currency; until the store has told it, what the table says. It is asked again then.
    std::string GetProductPrice(const GameProductConfig& product);

    // A player who is free of adverts through another product has this one, too: it is no longer offered.
    bool HaveCommodity(const std::string& gameKey) const override;
    // On this phone, and by a mark in the save on each that the player enters the game on.
    void RemoveAds();

    void UpdateIap() override;

protected:
    // A second tap on the store's "Pay" would hit what is sold below it, and a third one pay for it.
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
        bool isDoubled = false; // the first one of a jewel pack
    };
    void Show(const Purchase& purchase);
    void ShowGoods(const GameProductConfig& product, bool isDoubled);

    static inline Own<IapControl> instance_;
    std::vector<Purchase> unseen_;
    double shownAt_ = -SecondsToSee; // the last one, in unscaled time
    double pricesAskedFor_ = 0;      // in unscaled time
    bool isRestoring_ = false;
};

}
