#pragma once
#include "engine/ui/Text.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/shop/store/GoodsPackItem.hpp"
#include "game/home/shop/store/SalesPackItem.hpp"
#include "game/home/shop/store/SkillPackItem.hpp"
#include <map>

namespace Proj_vekt::UI::MainMenu {

// The store page of the home screen: bundles, diamonds and gold for real money, and skills for diamonds. The shelves
// are filled in the background, one product per frame.
class StorePurchaseUI : public BaseUI {
public:
    StorePurchaseUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}

    // These scroll to the packs as soon as the shelves are filled.
    void ShowCoinPack();
    void ShowDiamondPack();
    void Refresh() override;

    // Called when the player enters and leaves the page. Leaving it three times a day without a purchase triggers an
    // offer.
    void OnShowUIAction();
    void OnHideUIAction();
    void SetHasPurchaseStatus() { hasPurchased = true; }

    void RefreshJewelPackExtra();
    // Where the goods of a pack start to fly; 0,0,0 if it isn't on the shelves.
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
