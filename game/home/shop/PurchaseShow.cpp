#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/save/LocalDataControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/screens/Proj_tavriPlayUI.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"
#include "game/home/shop/offers/ItemBagControl.hpp"
#include "game/home/shop/store/DiamondsBuyPopUI.hpp"
#include "game/home/shop/store/StorePurchaseUI.hpp"

// What the player sees after a purchase, on any screen.
namespace Proj_vekt {
namespace {

using namespace UI::MainMenu;

constexpr int PresentSkin = 115, PresentScene = 10; // FirstChargeModelId is this skin's model

std::string PresentTitle(const char* kind) {
    return GameModule::Lang().Get("FirstChargeUI.Title") + "-" + GameModule::Lang().Get(kind);
}

}

void UIControl::PurchaseUIFlyReward(int productId, int itemId, int count, bool doubled) {
    const int amount = doubled ? 2 * count : count;
    Ref<DiamondsBuyPopUI> packs = GameModule::UI().GetUI<DiamondsBuyPopUI>();
    Ref<Proj_tavriPlayUI> battle = GameModule::UI().GetUI<Proj_tavriPlayUI>();
    if (itemId == static_cast<int>(ToolType::Diamond) && packs && packs->sceneObject && packs->IsVisible() && battle)
        EffectControl::I().NewFlyTool(ToolType::Diamond, battle->DiamondText(), amount, packs->sceneObject,
                                      packs->GetItemPos(productId), false);
    else
        EffectControl::I().FlyGoods(itemId, amount, nullptr,
                                    StoreUI() ? StoreUI()->FlyRewardEffect(productId) : Vec3());
}

void UIControl::SetPurchaseSuccessStatus() {
    if (Ref<StorePurchaseUI> store = StoreUI()) store->SetHasPurchaseStatus();
}

void UIControl::GiveFirstCharge() {
    if (!LocalDataControl::I().GetFirstChargeStatus()) return;
    LocalDataControl::I().SetFirstChargeStatus();
    firstChargeWaits_ = true;
    ItemBagControl::I().GetItemReward({{PresentSkin, 1}, {PresentScene, 1}});
    if (Ref<Proj_tavriStartUI> page = StartUI()) page->RefreshUIStatus();
}

void UIControl::CheckFirstCharge() {
    GiveFirstCharge();
    if (!firstChargeWaits_) return;
    if (GameModule::UI().GetUI<Proj_tavriPlayUI>() && LevelControl::I().CurPlayState == Constant::PlayStateEnum::Pause)
        Listen(GlobalEventType::LoadStartingUI, {this, &UIControl::ShowFirstCharge});
    else
        ShowFirstCharge();
}

void UIControl::ShowFirstCharge(const Values&) {
    MsgDispatcher::RemoveEventListener(GlobalEventType::LoadStartingUI, {this, &UIControl::ShowFirstCharge});
    if (!std::exchange(firstChargeWaits_, false)) return;
    GameModule::UI()
        .Show<TaskAwardGetUI>()
        ->SetData(PresentSkin, 1, PresentTitle("ValentineUI.LimitSkin"), 1300)
        .SetData(PresentScene, 1, PresentTitle("ValentineUI.LimitScene"), 1.5f);
}

}
