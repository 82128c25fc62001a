#include "modes/skins/SkinItem.hpp"
#include "common/items/RewardData.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/items/ItemControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/shared/StatisticsEvent.hpp"
#include "modes/shared/UIAtlas.hpp"
#include "modes/skins/SkinControl.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

constexpr int Gold = ItemModule::ItemConst::ItemId_Gold; // from videos; what fights bring is in LevelManager

}

void SkinItem::InitializeComponent() {
    AddClick(Get<Button>("btnLock"), this, &SkinItem::BuyWithGold);
    AddClick(Get("imgUseFlag"), this, &SkinItem::WearSkin);
    Listen(GameStatisticsExpansion::MessageKey(StatisticsEvent::GoldNumber),
           {this, [this](const Values&) { RefreshPrice(); }});
}

void SkinItem::Refresh() {
    RefreshPrice();
    SetSpriteNow(Get<Image>("imgSkinIcon"), row_->icon, UIAtlas::SkinUI);
    const Skin::SkinControl& skins = Skin::SkinControl::I();
    const bool owned = skins.GetAreUnlocked(row_->skinID);
    const bool worn = std::ranges::count(skins.choosedSkinList(), row_->skinID) > 0;
    Get("btnLock")->SetActive(!owned);
    Get("imgUseFlag")->SetActive(owned);
    Get("imgAreUnlocked")->SetActive(!worn);
    Get("imgUsing")->SetActive(worn);
}

void SkinItem::RefreshPrice() {
    Get<Button>("btnLock")->SetInteractable(ItemControl::I().CheckItemCount(Gold, row_->skinUnlockParam));
    Get<Text>("unlockCost")->SetText(std::to_string(row_->skinUnlockParam));
}

void SkinItem::BuyWithGold() {
    ItemControl& items = ItemControl::I();
    if (!items.CheckItemCount(Gold, row_->skinUnlockParam)) return;
    items.UseItem(Gold, row_->skinUnlockParam);
    items.AddItem(row_->itemID, row_->skinID); // unlocks it
    WearSkin();
}

void SkinItem::WearSkin() {
    ItemControl::I().UseItem(row_->itemID, row_->skinID);
    LevelManager::Instance()->SaveAll();
}

}
