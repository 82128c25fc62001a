#pragma once
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/shop/store/GoodsPackItem.hpp"
#include "game/home/shop/store/SalesPackItem.hpp"
#include "game/home/shop/store/SkillPackItem.hpp"
#include <map>

namespace Proj_vekt::UI::MainMenu {

// The store, a page of the home screen: bundles, diamonds and gold for real money, and skills for diamonds. Its shelves are
// filled behind the home screen, one product in each frame.
class StorePurchaseUI : public BaseUI {
public:
    StorePurchaseUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}

    // Scroll there, as soon as it is filled.
    void ShowCoinPack();
    void ShowDiamondPack();
    void Refresh() override;

    // The player enters and leaves the page. Leaving it three times a day without a purchase brings an offer.
    void OnShowUIAction();
    void OnHideUIAction();
    void SetHasPurchaseStatus() { hasPurchased = true; }

    void RefreshJewelPackExtra();
    // Where the goods of a pack begin to fly; 0,0,0 for one that isn't on the shelves.
    Vec3 FlyRewardEffect(int productId) const;

private:
    void InitializeComponent() override;

    Routine FillShelves();
    void AddProduct(const GameProductConfig& product);
    void OnCommodityChange(const Values&);
    Routine ScrollTo(Callback<float()> position);
    float DiamondPosition() const;

    bool isLoaded = false, hasPurchased = false;
    Ref<RunningRoutine> scrolling;
    Own<SalesPackItem> noAdsPack;
    std::vector<Own<SkillPackItem>> skillPacks;
    std::map<int, Own<JewelPackItem>> jewelPacks;
    std::map<int, Own<CoinPackItem>> coinPacks;
    std::map<int, Ref<Text>> prices; // by product
};

}
