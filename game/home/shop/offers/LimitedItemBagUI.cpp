#include "game/home/shop/offers/LimitedItemBagUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/offers/ItemBagControl.hpp"
#include "game/home/shop/store/ProductParts.hpp"

namespace Proj_vekt::UI::MainMenu {

void LimitedItemBagUI::InitializeComponent() {
    const LimitedProductConfig* offer = GameModule::Config().dicLimitedProduct.Find(1);
    const GameProductConfig* product = offer ? GameModule::Config().dicGameProduct.Find(offer->productId) : nullptr;
    if (!product) return CloseSelf();
    storeKey = product->price;
    Get("btnBuy")->GetInTree<Text>()->SetText(Iap::IapControl::I().GetProductPrice(*product));
    for (const ToolControl::Goods& goods : ToolControl::ReadGoods(product->itemConfig))
        AddGoodsSlot(Get("objItemInfo"), Get("objItemContent"), goods.id, std::to_string(goods.count));
    UpdateLimitedTime();
    AddBuyClick(Get<Button>("btnBuy"), storeKey);
    AddCloseClick(Get<Button>("btnClose"), this);
}

void LimitedItemBagUI::UpdateLimitedTime() {
    if (sceneObject) Get<Text>("textLimitTime")->SetText(ItemBagControl::I().GetLimitedLeftTime());
}

void LimitedItemBagUI::OpenLater() {
    lightEffectId = GameModule::Effect().Show(EffectID::LimitedBagLight, Get("imgBGLight"));
    Iap::IapControl::I().ReportPayShow({storeKey});
}

void LimitedItemBagUI::OnDispose() {
    GameModule::Effect().Close(lightEffectId);
    MsgDispatcher::SendMessage(GlobalEventType::CheckUISortAfterStartUIShow);
}

}
