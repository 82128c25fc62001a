#include "game/home/TopInfoUI.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/profile/UserInfoUI.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int DefaultSortingOrder = 99;

}

void TopInfoUI::InitializeComponent() {
    Listen(GlobalEventType::LoadStartingUI, {this, [this](const Values&) { RefreshInfo(); }});
    Listen(GlobalEventType::ToolChange, {this, [this](const Values& args) {
                                             if (ValueAt<bool>(args, 1)) RefreshInfo();
                                         }});
    AddClick(Get<Button>("imgGoldClick"), this, &TopInfoUI::OpenShop, false);
    AddClick(Get<Button>("imgDiamondClick"), this, &TopInfoUI::OpenShop, true);
    for (const char* player : {"imgHeadIcon", "txtName"}) AddClick(Get(player), this, &TopInfoUI::OpenProfile);
    RefreshInfo();
    RendererPart(parts_);
}

void TopInfoUI::OpenLater() {
    sceneObject->Get<Canvas>()->sortingOrder = DefaultSortingOrder;
    for (const char* part : {"goldInfo", "diamondInfo"}) {
        Get(part)->GetOrAdd<Canvas>()->SetOverrideSorting(true);
        Get(part)->GetOrAdd<Raycaster>();
    }
    UIControl::I().PlaceTopInfoBar();
    goldEffectId_ = GameModule::Effect().Show(EffectID::CoinLightEffect, Get("imgIcon"));
    diamondEffectId_ = GameModule::Effect().Show(EffectID::DiamondIconEffect, Get("imgDiamondIcon"));
}

void TopInfoUI::OnDispose() {
    GameModule::Effect().Close(goldEffectId_);
    GameModule::Effect().Close(diamondEffectId_);
}

void TopInfoUI::RendererPart(int mask) {
    parts_ = mask;
    if (!sceneObject) return;
    Get("userInfo")->SetActive(mask & USER);
    Get("goldInfo")->SetActive(mask & GOLD);
    Get("diamondInfo")->SetActive(mask & DIAMOND);
}

void TopInfoUI::RefreshInfo() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    if (!sceneObject || !save) return;
    const EffectControl& flights = EffectControl::I();
    GoldText()->SetText(std::to_string(flights.Arrived(ToolType::Gold, GoldText())));
    DiamondText()->SetText(std::to_string(flights.Arrived(ToolType::Diamond, DiamondText())));
    RefreshUserInfo();
}

void TopInfoUI::RefreshUserInfo() {
    Ref<UserInfoManager> user = DataManagerPool::Instance().GetModel<UserInfoManager>();
    if (!sceneObject || !user) return;
    Get<Text>("txtSocre")->SetText(BigNumExtension::BigToString(RankControl::I().CurPlayerScore));
    Get<Text>("txtName")->SetText(user->Name());
    SetSprite(Get<Image>("imgHeadIcon"), UserInfoControl::PictureName(user->Icon(), "b"), "HeadportUI");
    SetSprite(Get<Image>("imghdIcon"), UserInfoControl::PictureName(user->IconBox(), "bb"), "HeadportBoxUI");
}

void TopInfoUI::SetLayer(Ref<SceneObject> part, const std::string& layer) {
    Ref<Canvas> canvas = part ? part->Get<Canvas>() : nullptr;
    if (!canvas) return;
    canvas->sortingLayer = layer.empty() ? SortingLayer::UIWindow : SortingLayerNamed(layer);
    canvas->sortingOrder = layer.empty() ? DefaultSortingOrder : 1;
    part->Get<Raycaster>()->SetEnabled(layer.empty());
}

void TopInfoUI::OpenProfile() {
    Extension::PlayClick();
    GameModule::UI().Show<UserInfoUI>();
}

void TopInfoUI::OpenShop(bool diamonds) {
    Extension::PlayClick();
    Ref<MenuTabUI> tabs = UIControl::I().MenuTabUI();
    if (LevelControl::I().CurPlayState != Constant::PlayStateEnum::StartUI || !tabs) return;
    diamonds ? tabs->OpenShopUIDiamondPage() : tabs->OpenShopUICoinPage();
}

}
