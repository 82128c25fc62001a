#include "game/home/shop/store/GoodsPackItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/save/LocalDataControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/store/ProductParts.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

int CountOf(const GameProductConfig& product) {
    const std::vector<ToolControl::Goods> goods = ToolControl::ReadGoods(product.itemConfig);
    return goods.empty() ? 0 : goods[0].count;
}

}

void GoodsPackItem::SetData(const GameProductConfig& product) {
    SetSprite(Get<Image>(icon_), product.icon, atlas_);
    Get<Text>(count_)->SetText(std::to_string(CountOf(product)));
    Get("btnBuy")->GetInTree<Text>()->SetText(Iap::IapControl::I().GetProductPrice(product));
    AddBuyClick(Get<Button>("btnBuy"), product.price);
}

Vec3 GoodsPackItem::FlyEffectStartPos() const { return sceneObject ? Get(icon_)->transform.Position() : Vec3(); }

void JewelPackItem::SetData(const GameProductConfig& product) {
    GoodsPackItem::SetData(product);
    storeKey = product.price;
    Get<Text>("textCount")->SetText(Format("+{0}", CountOf(product)));
    RefreshExtraStatus();
    iconEffectId = GameModule::Effect().Show(EffectID::DiamondBagIconEffect, Get("imgJewelIcon"));
}

void JewelPackItem::RefreshExtraStatus() {
    if (sceneObject) Get("objExtra")->SetActive(!LocalDataControl::I().GetJewelPackFirstPurchaseStatus(storeKey));
}

void JewelPackItem::OnDispose() { GameModule::Effect().Close(iconEffectId); }

}
