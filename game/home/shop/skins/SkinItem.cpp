#include "game/home/shop/skins/SkinItem.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/core/SDKExtension.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ads/VideoRows.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"
#include "game/home/activities/festival/FestActUI.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int SceneType = 4;
// SkinConfig::special
enum Special { Ordinary, ForDiamonds, Festival, OtherWay };

// The first locked skin of each kind of soldier is available for a video.
bool TakeVideoOffer(int skinType) {
    PlayerControl& player = PlayerControl::I();
    int* offers[] = {&player.firstAds_1, &player.firstAds_2, &player.firstAds_3};
    return skinType < SceneType && std::exchange(*offers[skinType - 1], 1) == 0;
}

}

void SkinItem::InitializeComponent() {
    Get("img_goldUnlock")->SetActive(false);
    Get("img_DiamondUnlock")->SetActive(true);
    AddClick(Get<Button>("btn_choose"), {this, [this] { OnChoose(); }});
    AddClick(Get<Button>("btn_goldUnlock"), {this, [this] { OnBuy(); }});
    AddClick(Get<Button>("btn_actLimit"), this, &SkinItem::OnActivityLimit);
    Get<UIVideoBtn>("btn_adUnlock")->AddVideoPlayCallBack({this, &SkinItem::OnAdUnlock});
}

void SkinItem::InitData(int type, const SkinConfig& config) {
    skinType = type;
    skinConfig = config;
    Get<Text>("txt_diamond")->SetText(std::to_string(skinConfig.DiamondPrice));
    for (const char* picture : {"img_poster", "img_locked"})
        SetSprite(Get<Image>(picture), skinConfig.iconName, type == SceneType ? "SceneSkin" : "SkinAndToolIcon");
    Get("imgTag")->SetActive(!skinConfig.tag.empty());
    if (!skinConfig.tag.empty()) Get<Text>("txt_tag")->SetText(GameModule::Lang().Get(skinConfig.tag));
    Refresh();
}

void SkinItem::Refresh() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    if (const PlayerSkinData* skin = save->dic_playerskin.Get(Id()))
        ShowState(skin->isUnlock, skin->isNew, save->GetSkinUse(static_cast<SoldierType>(skinType)));
}

// ---- How to get it

SkinItemState SkinItem::StateOfLocked() {
    if (skinConfig.special == OtherWay) return SkinItemState::SpceilChannel;
    if (skinConfig.special == Festival && FestivalActivityControl::I().Status() != ActivityStatus::OffActivity)
        return SkinItemState::Activity;
    if (skinConfig.special != Ordinary || !SDKExtension::IsOpen(SDKOpenFunction::AdsVideo) || !TakeVideoOffer(skinType))
        return SkinItemState::BuyForUse;
    Get<UIVideoBtn>("btn_adUnlock")->ResetVideoBtnData(SkinVideo + skinType);
    return SkinItemState::AdsForUse;
}

void SkinItem::ShowState(bool isUnlocked, bool isNew, int usedNo) {
    if (isUnlocked)
        curItemState = usedNo == Id() % 100 ? SkinItemState::IsUsed : SkinItemState::Normal;
    else
        curItemState = StateOfLocked();
    Get<Button>("btn_choose")->SetInteractable(isUnlocked);
    Get("imgRedDot")->SetActive(isNew);
    Get("img_poster")->SetActive(isUnlocked);
    Get("img_locked")->SetActive(!isUnlocked);
    SetSelectedStatus(curItemState == SkinItemState::IsUsed);
    Get("btn_adUnlock")->SetActive(curItemState == SkinItemState::AdsForUse);
    Get("btn_goldUnlock")->SetActive(curItemState == SkinItemState::BuyForUse);
    Get("btn_actLimit")->SetActive(curItemState == SkinItemState::Activity);
    Get("btn_spceilLimit")->SetActive(curItemState == SkinItemState::SpceilChannel);
    if (curItemState == SkinItemState::SpceilChannel)
        Get("btn_spceilLimit")
            ->GetInTree<Text>(Inactive::Include)
            ->SetText(GameModule::Lang().Get(skinConfig.describe));
}

// ---- What the player does with it

void SkinItem::OnChoose() {
    if (curItemState != SkinItemState::Normal) return;
    Extension::PlayClick();
    if (onClick) onClick(*this);
    Choose();
}

void SkinItem::Choose() {
    GameModule::ADHelper().ReportToolUse(Id(), 3);
    PlayerSkinData* skin = GameModule::LocalData()->dic_playerskin.Get(Id());
    skin->isNew = false;
    MsgDispatcher::SendMessage(GlobalEventType::ChooseSkin, {*skin});
}

bool SkinItem::Buy(int statisticsEvent) {
    if (!ToolControl::I().ToolChange(ToolType::Diamond, -skinConfig.DiamondPrice, true, "")) return false;
    Extension::PlayerVoice(AudioDefine::unlockSkin);
    GameStatisticsExpansion::AddEventCount(statisticsEvent, 1);
    ToolControl::I().ToolChange(Id(), 1, true, "");
    return true;
}

void SkinItem::OnBuy() {
    if (Buy(GameModule::Config().mineStatisticsEventConfig.BuySkin)) Choose();
}

void SkinItem::OnAdUnlock(bool watched) {
    if (!watched) return;
    ToolControl::I().ToolChange(Id(), 1, true, "WatchAD");
    Choose();
}

void SkinItem::OnActivityLimit() {
    switch (FestivalActivityControl::I().Status()) {
    case ActivityStatus::Locked:
    case ActivityStatus::OnActivity: GameModule::UI().Show<ActivityMenu::FestActUI>(); break;
    case ActivityStatus::UnConnected:
        SDKToolManager::Instance()->ShowToast(GameModule::Lang().Get("ValentineUI.UnConnectedTips"));
        break;
    default: SDKToolManager::Instance()->ShowToast(GameModule::Lang().Get("ShopUI.ActivityGetWay"));
    }
}

// ---- Battlegrounds

void SceneSkinItem::Refresh() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    if (const SceneMapData* scene = save->dic_sceneMapSkinData.Get(Id()))
        ShowState(scene->isUnlock, scene->isNew, save->SceneSkinID());
}

void SceneSkinItem::Use() {
    GameModule::LocalData()->SceneSkinID() = Id();
    GameModule::LocalData()->dic_sceneMapSkinData.Get(Id())->isNew = false;
    GameControl::I().ChangeSceneStyle(Id(), false);
    Refresh();
}

void SceneSkinItem::OnChoose() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    if (!save->dic_sceneMapSkinData.Get(Id())->isUnlock || save->SceneSkinID() == Id()) return;
    Extension::PlayClick();
    Use();
    GameModule::ADHelper().ReportToolUse(Id(), 3);
}

void SceneSkinItem::OnBuy() {
    if (Buy(GameModule::Config().mineStatisticsEventConfig.BuyScene)) Use();
}

}
