#include "game/shop/TipsUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/goods/IapControl.hpp"
#include "game/shell/AudioDefine.hpp"
#include "game/shell/GlobalEventType.hpp"
#include "game/shell/tools/Extension.hpp"
#include "game/shop/store/ProductParts.hpp"

namespace Proj_vekt::UI::MainMenu {

void TipsUI::InitializeComponent() {
    AddCloseClick(Get<Button>("btnClose"), this);
    AddClick(Get<Button>("btnRestore"), this, &TipsUI::Restore);
    AddClick(Get<Button>("btnBuy"), this, &TipsUI::Buy);
    Listen(GlobalEventType::CommodityChange, {this, [this](const Values&) { CloseSelf(); }});
}

void TipsUI::Restore() {
    Extension::PlayerVoice(AudioDefine::button01);
    isRestorePurchase = true;
    Iap::IapControl::I().RequestRestoreBuy();
}

void TipsUI::Buy() {
    Extension::PlayerVoice(AudioDefine::button01);
    isRestorePurchase = false;
    const std::string storeKey = GetArg<std::string>();
    Iap::IapControl::I().RequestBuyProduct(storeKey);
    Iap::IapControl::I().ReportPayShow({storeKey});
}

}
