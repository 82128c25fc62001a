#include "game/home/shop/offers/PiggyBankUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/offers/PiggyBankControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int PerVideo = 300;

const GameProductConfig* Product() { return GameModule::Config().dicGameProduct.Find(PiggyBankControl::ProductId); }

}

void PiggyBankUI::InitializeComponent() {
    AddClick(Get<Button>("btn_exit"), this, &PiggyBankUI::Exit);
    AddClick(Get<Button>("btn_get"), this, &PiggyBankUI::Buy);
    Get<UIVideoBtn>("btn_ad")->AddVideoPlayCallBack({this, &PiggyBankUI::OnVideo});
}

void PiggyBankUI::Refresh() {
    constexpr int full = PiggyBankControl::Capacity;
    int bank = GameModule::LocalData()->bankNum();
    bool isFull = bank >= full;
    Get("btn_ad")->SetActive(!isFull);
    Get("btn_gray")->SetActive(!isFull);
    Get("btn_get")->SetActive(isFull);
    Get("image_full")->SetActive(isFull);
    Get<Slider>("slider")->SetLimits(0, full);
    Get<Slider>("slider")->SetValue(static_cast<float>(std::min(bank, full)));
    Get<Text>("txt_progress")->SetText(Format("{0}/{1}", std::min(bank, full), full));

    const GameProductConfig* product = Product();
    if (!product) return;
    std::string price = Iap::IapControl::I().GetProductPrice(*product);
    Get<Text>("txt_price")->SetText(price);
    Get<Text>("txt_price2")->SetText(price);
    if (isFull) Iap::IapControl::I().ReportPayShow({product->price});
}

void PiggyBankUI::OnVideo(bool watched) {
    if (!watched) return;
    GameModule::LocalData()->bankNum() += PerVideo;
    Refresh();
}

void PiggyBankUI::Buy() {
    Extension::PlayClick();
    if (const GameProductConfig* product = Product()) Iap::IapControl::I().RequestBuyProduct(product->price);
}

void PiggyBankUI::Exit() {
    Extension::PlayClick();
    CloseSelf();
}

// A full refresh of the home screen would already count diamonds that are yet to be claimed.
void PiggyBankUI::CloseBefore() {
    if (Ref<Proj_tavriStartUI> home = UIControl::I().StartUI()) home->RefreshUIStatus();
}

}
