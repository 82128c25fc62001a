#include "game/home/shop/offers/ItemBagControl.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/TimeExtend.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/ItemManager.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/shop/offers/LimitedItemBagUI.hpp"

namespace Proj_vekt {
namespace {

constexpr int LimitBagId = 1;
constexpr double SecondsBetweenLooks = 0.5;

}

void ItemBagControl::OnInit() {
    UIControl::I().AddPopup(HomePopup::LimitedItemBag, {this, &ItemBagControl::ShowOnce});
    Listen(GlobalEventType::WarWin, {this, &ItemBagControl::OnWarWin});
}

LimitedItemBagInfo* ItemBagControl::Bag() const {
    Ref<LocalDataManager> save = GameModule::LocalData();
    return save ? save->dic_limitedBagConfig.Find(LimitBagId) : nullptr;
}

bool ItemBagControl::IsLimitedBagExited() const { return Bag(); }

void ItemBagControl::CheckLimitedIsOpen() {
    if (!CheckoutLimitedItemBag(LevelControl::I().CurLevel() - 1)) return;
    hasShowLimitedUI = false;
    if (Ref<UI::MainMenu::Proj_tavriStartUI> home = UIControl::I().StartUI()) home->RefreshLimitedBagInfo();
}

bool ItemBagControl::CheckoutLimitedItemBag(int level) {
    for (const auto& [id, offer] : GameModule::Config().dicLimitedProduct) {
        if (!offer.isActive || offer.levelId != level) continue;
        const std::int64_t end = ServerTimeModule::Now() + offer.limitedTime * TimeExtend::Hour;
        OrderedMap<int, LimitedItemBagInfo>& bags = GameModule::LocalData()->dic_limitedBagConfig;
        if (LimitedItemBagInfo* bag = bags.Find(id))
            bag->LimitedTime = end;
        else
            bags.Add(id, {true, id, offer.productId, end});
        return true;
    }
    return false;
}

std::int64_t ItemBagControl::LeftMilliseconds() {
    LimitedItemBagInfo* bag = Bag();
    if (!bag) return 0;
    const std::int64_t now = ServerTimeModule::Now();
    // Ensures that the offer doesn't last longer if the clock is set back.
    if (const LimitedProductConfig* offer = GameModule::Config().dicLimitedProduct.Find(bag->id))
        bag->LimitedTime = std::min(bag->LimitedTime, now + offer->limitedTime * TimeExtend::Hour);
    return bag->LimitedTime - now;
}

std::string ItemBagControl::GetLimitedLeftTime() {
    const std::int64_t seconds = std::max<std::int64_t>(LeftMilliseconds(), 0) / TimeExtend::Second;
    return Format(ServerTimeModule::HmsTimeTemp, seconds / 3600, seconds % 3600 / 60, seconds % 60);
}

void ItemBagControl::Updata(float, float) {
    if (Time().UnscaledTime() < nextLook_ || !IsLimitedBagExited()) return;
    nextLook_ = Time().UnscaledTime() + SecondsBetweenLooks;
    if (LeftMilliseconds() < TimeExtend::Second) return RemoveLimitedItemBag();
    if (Ref<UI::MainMenu::Proj_tavriStartUI> home = UIControl::I().StartUI()) home->RefreshLimitedBagInfo();
    if (Ref<UI::MainMenu::LimitedItemBagUI> offer = GameModule::UI().GetUI<UI::MainMenu::LimitedItemBagUI>())
        offer->UpdateLimitedTime();
}

void ItemBagControl::RemoveLimitedItemBag() {
    if (Ref<LocalDataManager> save = GameModule::LocalData()) save->dic_limitedBagConfig.Remove(LimitBagId);
    if (Ref<UI::MainMenu::Proj_tavriStartUI> home = UIControl::I().StartUI()) home->RefreshLimitedBagInfo();
    GameModule::UI().Close<UI::MainMenu::LimitedItemBagUI>();
}

bool ItemBagControl::ShowOnce() {
    if (!IsLimitedBagExited() || std::exchange(hasShowLimitedUI, true)) return false;
    GameModule::UI().Show<UI::MainMenu::LimitedItemBagUI>();
    return true;
}

void ItemBagControl::GetItemReward(const std::vector<ItemModule::RewardData>& rewards) {
    if (Ref<Item::ItemManager> items = DataManagerPool::Instance().GetModel<Item::ItemManager>())
        items->AddRewards(rewards);
    else
        CLog::Warning("itemManager is null!!!");
}

}
