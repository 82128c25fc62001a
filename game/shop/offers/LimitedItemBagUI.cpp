#include "game/shop/offers/LimitedItemBagUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/goods/IapControl.hpp"
#include "game/goods/ToolControl.hpp"
#include "game/shell/GameModule.hpp"
#include "game/shell/GlobalEventType.hpp"
#include "game/shell/config/rows/GoodsRows.hpp"
#include "game/shop/offers/ItemBagControl.hpp"
#include "game/shop/store/ProductParts.hpp"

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
