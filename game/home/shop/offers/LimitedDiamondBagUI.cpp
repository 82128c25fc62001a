#include "game/home/shop/offers/LimitedDiamondBagUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/offers/DiamondLimitedControl.hpp"
#include "game/home/shop/store/ProductParts.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// The same diamonds at their normal price.
constexpr int OrdinaryProduct = 100003;

}

void LimitedDiamondBagUI::InitializeComponent() {
    const OrderedMap<int, GameProductConfig>& products = GameModule::Config().dicGameProduct;
    const GameProductConfig* ordinary = products.Find(OrdinaryProduct);
    const GameProductConfig* product = products.Find(DiamondLimitedControl::ProductId);
    if (!product) return CloseSelf();
    storeKey = product->price;
    std::vector<Ref<Text>> prices = Get("btnBuy")->GetAllInTree<Text>();
    prices[0]->SetText(ordinary ? Iap::IapControl::I().GetProductPrice(*ordinary)
                                : GameModule::Lang().Get("product.price.100003"));
    prices[1]->SetText(Iap::IapControl::I().GetProductPrice(*product));
    UpdateLimitedTime(DiamondLimitedControl::I().GetLeftTime());
    AddBuyClick(Get<Button>("btnBuy"), storeKey);
    AddCloseClick(Get<Button>("btnClose"), this);
}

void LimitedDiamondBagUI::UpdateLimitedTime(const std::string& text) {
    if (sceneObject) Get<Text>("textLimitTime")->SetText(text);
}

void LimitedDiamondBagUI::OpenLater() {
    bagEffectId = GameModule::Effect().Show(EffectID::DiamondBagIconEffect, Get("imgBGLight"));
    lightEffectId = GameModule::Effect().Show(EffectID::LimitedBagLight, Get("imgBGLight"));
    Iap::IapControl::I().ReportPayShow({storeKey});
}

void LimitedDiamondBagUI::OnDispose() {
    GameModule::Effect().Close(bagEffectId);
    GameModule::Effect().Close(lightEffectId);
}

}
