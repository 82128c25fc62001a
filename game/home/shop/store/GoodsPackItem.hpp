#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {
struct GameProductConfig;
}

namespace Proj_vekt::UI::MainMenu {

// A shelf item with one kind of goods, sold for real money.
class GoodsPackItem : public BaseItem {
public:
    virtual void SetData(const GameProductConfig& product);
    // Where the goods start to fly to their counter.
    Vec3 FlyEffectStartPos() const;

protected:
    GoodsPackItem(const char* icon, const char* count, const char* atlas) : icon_(icon), count_(count), atlas_(atlas) {}
    const char *icon_, *count_, *atlas_;
};

class CoinPackItem : public GoodsPackItem {
public:
    CoinPackItem() : GoodsPackItem("imgCoinIcon", "textCoinCount", "StoreUI") {}
};

class JewelPackItem : public GoodsPackItem {
public:
    JewelPackItem() : GoodsPackItem("imgJewelIcon", "textJewelCount", "DiamondsUI") {}
    void SetData(const GameProductConfig& product) override;
    // The badge says that the first purchase of this pack gives double.
    void RefreshExtraStatus();

private:
    void OnDispose() override;

    std::string storeKey;
    int iconEffectId = -1;
};

}
