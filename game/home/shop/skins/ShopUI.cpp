#include "game/home/shop/skins/ShopUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include <algorithm>

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int SceneTab = 4, GoldForVideo = 50;

struct Tab {
    const char *toggle, *marker, *content, *title;
};
constexpr Tab Tabs[] = {{"tog_normal", "objNormalRedDot", "Content_normal", "ShopUI.Infantry"},
                        {"tog_defense", "objDefenseRedDot", "Content_defense", "ShopUI.Mauler"},
                        {"tog_attack", "objAttackRedDot", "Content_attack", "ShopUI.Cavalry"},
                        {"tog_MapSkin", "objSceneRedDot", "Content_scene", "ShopUI.Scene"}};

}

void ShopUI::InitializeComponent() {
    rectTransform().SetAnchoredPosition({UIControl::I().UIWidth(), 0});
    const int first = PlayerControl::I().curSelectNo;
    Get<Toggle>(Tabs[first - 1].toggle)->SetIsOn(true);
    OnTabChanged(first);
    for (int tab = 1; tab <= SceneTab; ++tab) {
        Ref<Toggle> toggle = Get<Toggle>(Tabs[tab - 1].toggle);
        AddClick(toggle, [] { Extension::PlayClick(); }); // swiping the soldiers switches tabs silently
        AddChange(toggle, {this, [this, tab](bool on, Ref<Toggle>) {
                               if (on) OnTabChanged(tab);
                           }});
    }
    AddClick(Get<Button>("btn_back"), this, &ShopUI::OnBack);
    Get("btn_addGold")->SetActive(false);
    Get<UIVideoBtn>("btn_addGold")->AddVideoPlayCallBack({this, &ShopUI::OnAddGoldVideo});
    Listen(GlobalEventType::ChooseSkin, {this, &ShopUI::OnChooseSkin});
    Listen(GlobalEventType::ChooseScene, {this, [this](const Values& args) { SelectedSceneSkin(args[0].ToInt()); }});
    Listen(GlobalEventType::ChooseSoldier, {this, &ShopUI::OnChooseSoldier});
    Listen(GlobalEventType::ValnetineStatueChanged, {this, [this](const Values&) { RefreshSkinStatus(); }});
    StartRoutine(BuildCells());
}

void ShopUI::VisibleImp(bool visible) {
    BaseUI::VisibleImp(visible);
    RefreshSkinStatus();
}

// ---- The skins

template<class Item>
void ShopUI::AddSkin(std::vector<Own<Item>>& list, const SkinConfig& skin) {
    Own<Item> cell = list.emplace_back(Make<Item>());
    cell->Instantiate(Get("SkinItem"), Get(Tabs[skin.skinType - 1].content));
    cell->InitData(skin.skinType, skin);
    cell->sceneObject->SetActive(true);
}

Routine ShopUI::BuildCells() {
    PlayerControl::I().InitFirstAdsItem(0);
    // The open tab comes first, and the battlegrounds last.
    std::vector<SkinConfig> skins;
    for (const auto& [id, skin] : GameModule::Config().dicSkin) skins.push_back(skin);
    auto place = [open = PlayerControl::I().curSelectNo](const SkinConfig& skin) {
        return std::pair(skin.skinType == open ? 0 : skin.skinType, skin.sortNo);
    };
    std::ranges::stable_sort(skins, {}, place);
    for (const SkinConfig& skin : skins) {
        co_await EndOfFrame();
        if (skin.skinType == SceneTab)
            AddSkin(sceneSkins, skin);
        else
            AddSkin(soldierSkins.at(skin.skinType - 1), skin);
    }
}

void ShopUI::RefreshSkinStatus() {
    PlayerControl::I().InitFirstAdsItem(0);
    for (const std::vector<Own<SkinItem>>& skins : soldierSkins)
        for (const Own<SkinItem>& skin : skins) skin->Refresh();
    for (const Own<SceneSkinItem>& scene : sceneSkins) scene->Refresh();
}

// Otherwise a player who doesn't like a new skin would have its red dots forever.
void ShopUI::MarkSeen() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    for (const auto& [id, skin] : save->dic_playerskin)
        if (skin->skinType == openTab_) skin->isNew = false;
    if (openTab_ == SceneTab)
        for (const auto& [id, scene] : save->dic_sceneMapSkinData) scene->isNew = false;
    RefreshSkinStatus();
}

void ShopUI::SelectedSceneSkin(int sceneId) {
    for (const Own<SceneSkinItem>& scene : sceneSkins) scene->SetSelectedStatus(scene->Id() == sceneId);
}

void ShopUI::OnChooseSkin(const Values& args) {
    const PlayerSkinData skin = args[0].As<PlayerSkinData>();
    PlayerControl::I().ChangeSkinUse(skin.skinType, skin.skinId % 100);
    PlayerControl::I().InitFirstAdsItem(skin.skinType);
    for (const Own<SkinItem>& cell : soldierSkins.at(skin.skinType - 1)) cell->Refresh();
}

// ---- Tabs and buttons

void ShopUI::OnChooseSoldier(const Values& args) { Get<Toggle>(Tabs[args[0].ToInt() - 1].toggle)->SetIsOn(true); }

void ShopUI::OnTabChanged(int tab) {
    if (UIControl::I().CurUIType == MenuItemType::SkinShopUI) MarkSeen();
    openTab_ = tab;
    for (int other = 1; other <= SceneTab; ++other) Get(Tabs[other - 1].marker)->SetActive(other != tab);
    Get<Text>("txt_shopinfo")->SetText(GameModule::Lang().Get(Tabs[tab - 1].title));
    if (tab != SceneTab) GameControl::I().curShopSkinType = tab;
    MsgDispatcher::SendMessage(GlobalEventType::RotateSoldier, {GameControl::I().curShopSkinType});
}

void ShopUI::OnBack() {
    Extension::PlayClick();
    SetShopUIFalse();
}

void ShopUI::SetShopUIFalse() { UIControl::I().MenuTabUI()->OpenMainPage(); }

void ShopUI::OnAddGoldVideo(bool watched) {
    if (watched)
        EffectControl::I().FlyMoney(GoldForVideo, Get("effectRoot"), Get("btn_addGold")->transform.Position(), true);
}

}
