#include "game/home/shop/store/SalesPackItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/store/ProductParts.hpp"
#include "sdk/ads/AdsManager.hpp"

namespace Proj_vekt::UI::MainMenu {

void SalesPackItem::SetData(const GameProductConfig& product) {
    if (product.storeType == GameProductConfig::NoAdsPack)
        ShowNoAds(product);
    else
        ShowBundle(product);
    Get<Text>("textPackTitle")->SetText(product.name.Value());
    Get("btnBuy")->GetInTree<Text>()->SetText(Iap::IapControl::I().GetProductPrice(product));
    AddBuyClick(Get<Button>("btnBuy"), product.price);
    Get("imgPackTag")->SetActive(!product.PackTag.key.empty());
    Get("imgPackTag")->GetInTree<Text>(Inactive::Include)->SetText(product.PackTag.Value());
}

void SalesPackItem::ShowNoAds(const GameProductConfig& product) {
    SetSprite(Get<Image>("imgBg"), "diban01", "StoreUI");
    for (const char* part : {"imgPackIcon", "objSalesContent", "imgNoAds"}) Get(part)->SetActive(false);
    Get("objNoAds")->SetActive(true);
    Get("objCoins")->SetActive(false);
    for (const ToolControl::Goods& goods : ToolControl::ReadGoods(product.itemConfig)) {
        if (goods.id != static_cast<int>(ToolType::Gold)) continue;
        Get("objCoins")->SetActive(true);
        Get("objCoins")->GetInTree<Text>()->SetText(std::to_string(goods.count));
        break;
    }
}

void SalesPackItem::ShowBundle(const GameProductConfig& product) {
    if (product.storeType == GameProductConfig::GoldenBundle) {
        SetSprite(Get<Image>("imgBg"), "diban03", "StoreUI");
        SetSprite(Get<Image>("imgTop"), "taitoudiban02", "StoreUI");
        SetSpriteNow(Get<Image>("objItemInfo"), "jinengdiban-huangse", "StoreUI"); // the slots are copied from it
    }
    for (const ToolControl::Goods& goods : ToolControl::ReadGoods(product.itemConfig))
        AddGoodsSlot(Get("objItemInfo"), Get("objSalesContent"), goods.id,
                     (goods.id == static_cast<int>(ToolType::Gold) ? "" : "x") + std::to_string(goods.count));
    SetSprite(Get<Image>("imgPackIcon"), product.icon, "StoreUI");
    Get("imgPackIcon")->SetActive(true);
    // Not shown to players who are already free of adverts.
    Get("imgNoAds")->SetActive(product.NoAds == 1 && !AdsManager::Instance()->IsOpenRemoveAds_Override());
    Listen(GlobalEventType::CommodityChange, {this, [this](const Values&) { Get("imgNoAds")->SetActive(false); }});
    iconEffectId = GameModule::Effect().Show(EffectID::SalesItem1Effect, Get("imgPackIcon"));
}

void SalesPackItem::OnDispose() { GameModule::Effect().Close(iconEffectId); }

}
