#pragma once
#include "game/shell/Proj_vekt.hpp"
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
// What a product gives is saved before anything is shown.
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

    const GameProductConfig* GetProductConfigByBackProductId(const std::string& gameKey) const;
    // In the player's currency; until the store has told it, what the table says.
    std::string GetProductPrice(const GameProductConfig& product);

protected:
    void ShowWaitLodingUI() override {}
    void CloseWaitLodingUI() override {}
    bool ReceiveConsumableCommodity(CommdityChannel channel, const std::string& gameKey) override;
    void ReshNonConsumableState(const std::string& gameKey) override;

private:
    static inline Own<IapControl> instance_;
};

}
