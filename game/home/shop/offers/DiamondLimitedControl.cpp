#include "game/home/shop/offers/DiamondLimitedControl.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/shop/offers/LimitedBagManager.hpp"
#include "game/home/shop/offers/LimitedDiamondBagUI.hpp"

namespace Proj_vekt {
namespace {

constexpr std::int64_t OfferTime = 10 * TimeExtend::Minute;

Ref<LimitedBagManager> Saved() { return DataManagerPool::Instance().GetModel<LimitedBagManager>(); }

}

void DiamondLimitedControl::OnInit() {
    Listen(GlobalEventType::AdsPlayCallBack, {this, &DiamondLimitedControl::OnVideo});
}
void DiamondLimitedControl::OnVideo(const Values& args) {
    if (ValueAt<bool>(args, 0)) OpenDiamondLimitedBag();
}

DiamondBagType DiamondLimitedControl::CurStatus() const {
    const Ref<LimitedBagManager> saved = Saved();
    if (saved->HasBuyStatus()) return DiamondBagType::Exited;
    const std::int64_t start = saved->LastStartTime(), now = ServerTimeModule::Now();
    if (start == -1 || now > start + TimeExtend::Day) return DiamondBagType::Normal;
    return now < start + OfferTime ? DiamondBagType::CanBuy : DiamondBagType::InCD;
}

std::string DiamondLimitedControl::GetLeftTime() const {
    const std::int64_t left = std::max<std::int64_t>(Saved()->LastStartTime() + OfferTime - ServerTimeModule::Now(), 0);
    return Format(ServerTimeModule::HmsTimeTemp, 0, left / TimeExtend::Minute,
                  left % TimeExtend::Minute / TimeExtend::Second);
}

bool DiamondLimitedControl::MayStart() const {
    return CurStatus() == DiamondBagType::Normal && ServerTimeModule::I().ConnectedNext();
}

void DiamondLimitedControl::OpenDiamondLimitedBag() {
    if (MayStart()) Saved()->StartDiamondBag();
}

void DiamondLimitedControl::AddDiamondShopOpenCount() {
    if (MayStart()) Saved()->AddShopOpenCount();
}

void DiamondLimitedControl::ExitedDiamondBag() { Saved()->EndDiamondBag(); }

void DiamondLimitedControl::ShowRewardUI() {
    const GameProductConfig* product = GameModule::Config().dicGameProduct.Find(ProductId);
    const std::vector<ToolControl::Goods> goods =
        product ? ToolControl::ReadGoods(product->itemConfig) : std::vector<ToolControl::Goods>();
    if (!goods.empty())
        GameModule::UI().Show<UI::MainMenu::TaskAwardGetUI>()->SetData(static_cast<int>(ToolType::Diamond),
                                                                       goods[0].count);
}

// Keeps the home screen's button and the pop-up up to date.
void DiamondLimitedControl::Updata(float, float) {
    Saved()->LimitStart(ServerTimeModule::Now());
    const bool canBuy = CurStatus() == DiamondBagType::CanBuy;
    if (!canBuy) GameModule::UI().Close<UI::MainMenu::LimitedDiamondBagUI>();
    Ref<UI::MainMenu::Proj_tavriStartUI> home = UIControl::I().StartUI();
    if (home) home->ShowDiamondLimitedBag(canBuy);
    if (!canBuy) return;
    const std::string left = GetLeftTime();
    if (home) home->RefreshDiamondLimitedTime(left);
    if (Ref<UI::MainMenu::LimitedDiamondBagUI> offer = GameModule::UI().GetUI<UI::MainMenu::LimitedDiamondBagUI>())
        offer->UpdateLimitedTime(left);
}

}
