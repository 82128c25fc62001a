#include "game/home/shop/TipsUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/store/ProductParts.hpp"

namespace Proj_vekt::UI::MainMenu {

void TipsUI::InitializeComponent() {
    AddCloseClick(Get<Button>("btnClose"), this);
    AddClick(Get<Button>("btnRestore"), this, &TipsUI::Restore);
    AddClick(Get<Button>("btnBuy"), this, &TipsUI::Buy);
    Listen(GlobalEventType::CommodityChange, {this, [this](const Values&) { CloseSelf(); }});
}

void TipsUI::Restore() {
    Extension::PlayClick();
    isRestorePurchase = true;
    Iap::IapControl::I().RequestRestoreBuy();
}

void TipsUI::Buy() {
    Extension::PlayClick();
    isRestorePurchase = false;
    const std::string storeKey = GetArg<std::string>();
    Iap::IapControl::I().RequestBuyProduct(storeKey);
    Iap::IapControl::I().ReportPayShow({storeKey});
}

}
