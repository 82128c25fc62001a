#include "modes/rounds/GameUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "common/items/RewardData.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/bag/BagControl.hpp"
#include "modes/bag/BagGuideUI.hpp"
#include "modes/characters/CharacterInfoUI.hpp"
#include "modes/characters/CharacterListUI.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/items/ItemControl.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/settings/SettingUI.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/shared/StatisticsEvent.hpp"
#include "modes/shared/UIAtlas.hpp"
#include "modes/skins/SkinControl.hpp"
#include "modes/skins/SkinUI.hpp"
#include "modes/start/ProcessControl.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

using Fight::CharacterType;
using Fight::FightConst;
using Fight::FightManager;

constexpr const char* LevelKey = "GameUI.Level";
// The marks for levels of this place: one that is won, and the current one.
constexpr const char *WonStep = "Battle_block_01", *CurrentStep = "Battle_block_02";

// Each kind costs gold, or a video if the player doesn't have enough. If there are no videos, the price stays visible.
struct Offer {
    CharacterType type;
    const char *gold, *video;
};
constexpr Offer Offers[] = {{CharacterType::MovableAttacker, "btnAddMove_Gold", "btnAddMove_AD"},
                            {CharacterType::UnMovableAttacker, "btnAddUnMove_Gold", "btnAddUnMove_AD"},
                            {CharacterType::Assassin, "btnAddAssassin_Gold", "btnAddAssassin_AD"}};

template<class Screen>
void OpenWithSound() {
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    Screens().Show<Screen>();
}

void Buy(const Action& purchase) {
    AudioDefine::PlayAudio(AudioDefine::ui_purchase);
    const auto inBag = LevelManager::Instance()->BagCharacterIds().size();
    purchase();
    const bool isInBag = LevelManager::Instance()->BagCharacterIds().size() > inBag;
    // A video may come so late that the fight has begun. The bag stays closed then.
    if (!isInBag || GameState::GameStateControl::I().gameState != GameState::GameState::Ready) return;
    // New players would look for it on the field, which is full.
    if (!Guide::GuideManager::Instance()->GuideBag()) Screens().Show<BagGuideUI>();
}

// Only videos earn coins for the collection. Without videos, only players with coins or other skins see it.
bool HasCollection() {
    const Skin::SkinControl& skins = Skin::SkinControl::I();
    return GlobalData::ActiveVideoBtn() || ItemControl::I().GetItemCount(ItemModule::ItemConst::ItemId_Gold) > 0 ||
           std::ranges::any_of(ConfigMgr::Instance().dicSkin.Keys(), [&](int id) {
               return skins.GetAreUnlocked(id) && std::ranges::count(skins.choosedSkinList(), id) == 0;
           });
}

}

void GameUI::InitializeComponent() {
    for (const std::string& message :
         {GameStatisticsExpansion::MessageKey(StatisticsEvent::GoldNumber),
          std::string(GlobalEventType::Character_Compound), std::string(GlobalEventType::Character_Create)})
        Listen(message, {this, [this](const Values&) { RefreshPanel(); }});
    Listen(GlobalEventType::UI_Bag_Open, {this, [this](const Values&) { OpenBag(); }});
    Listen(GlobalEventType::UI_Bag_Refresh, {this, [this](const Values&) { RebuildBagItems(); }});
    Listen(GlobalEventType::Fight_Start, {this, &GameUI::OnFightStart});
    Listen(GlobalEventType::Skin_SkinItemRefresh, {this, [this](const Values&) { RefreshSkins(); }});
    // Not in OpenLater: the screen stops opening when a video starts.
    for (const Offer& offer : Offers)
        Get<UIVideoBtn>(offer.video)->AddVideoPlayCallBack({this, [this, type = offer.type](bool watched) {
                                                                OnVideo(type, watched);
                                                            }});
    EachFrame({this, &GameUI::UpdateGuideFinger});
    EachFrame({this, &GameUI::UpdateGuideArrow});
    // So the bag and the collection show the right pictures even when they first open.
    for (const char* atlas : {UIAtlas::Character, UIAtlas::SkinUI})
        ResLoadHelper::LoadAsset(std::string(AppSetting::UIAtlasDir) + atlas + ".spriteatlas", {});
    RefreshPanel();
    RefreshLevelInfo();
    RefreshSkins();
    Get("objStart")->SetActive(true);
    Get("btnSkin")->SetActive(HasCollection());
    AppUserManager::Instance()->ShowAntiAddiction(false, -60, "#ffffff");
    GameFrameEntry::EnterHomeUI();
}

void GameUI::OpenLater() {
    AddClick(Get<Button>("btnSetting"), OpenWithSound<SettingUI>);
    AddClick(Get<Button>("btnCharacterList"), OpenWithSound<CharacterListUI>);
    AddClick(Get<Button>("btnSkin"), OpenWithSound<SkinUI>);
    AddClick(Get<Button>("btnStart"), this, &GameUI::OnStartClick);
    AddClick(Get<Button>("btnHome"), this, &GameUI::OnHomeClick);
    AddClick(Get<Button>("btnBag"), this, &GameUI::OnBagClick);
    AddClick(Get<Button>("btnCloseBag"), this, &GameUI::CloseBag);
    for (const Offer& offer : Offers)
        AddClick(Get<Button>(offer.gold), [type = offer.type] {
            Buy([type] { FightManager::Instance()->PurchasePlayerCharacterByGold(type); });
        });
}

void GameUI::OnDispose() {
    BagControl::I().IsOpenBag = false;
    AppUserManager::Instance()->CloseAntiAddiction();
}

// ---- What the player can buy

void GameUI::RefreshPanel() {
    const auto inBag = LevelManager::Instance()->BagCharacterIds().size();
    Get("textTipDrag")->SetActive(inBag == 0);
    Ref<SceneObject> bag = BtnBag();
    for (Ref<Text> count : {bag->GetInTree<Text>(Inactive::Include), Get<Text>("textBagCount")})
        count->SetText(std::to_string(inBag));
    bag->Child(0)->SetActive(inBag > 0);

    Get<Text>("textGold")->SetText(GameDefine::LongToString(LevelControl::I().Gold()));
    FightManager& creatures = *FightManager::Instance();
    for (const Offer& offer : Offers)
        Get(offer.gold)
            ->GetInTree<Text>(Inactive::Include)
            ->SetText(GameDefine::LongToString(creatures.GetCharacterCost(offer.type)));

    if (!Guide::GuideManager::Instance()->IsGuideOver()) return bag->SetActive(false); // the guide chooses the buttons
    const bool hasRoom = !creatures.CheackPlayerCharacterFull();
    Get("objAddBtns")->SetActive(hasRoom);
    if (!hasRoom) return;
    const bool hasVideos = GlobalData::ActiveVideoBtn();
    for (const Offer& offer : Offers) {
        if (offer.type == CharacterType::Assassin) {
            if (!ProcessControl::I().IsReachAssassin()) continue;
            Get("objAddMove")->SetActive(true);
        }
        const bool affordable = LevelManager::Instance()->CheckGold(creatures.GetCharacterCost(offer.type));
        Get(offer.gold)->SetActive(affordable || !hasVideos);
        Get<Button>(offer.gold)->SetInteractable(affordable);
        Get(offer.video)->SetActive(!affordable && hasVideos);
    }
}

void GameUI::OnVideo(CharacterType type, bool watched) {
    if (!watched) return;
    const bool getsTwo = LevelControl::I().LevelId() > ConfigMgr::Instance().settingConfig.Character_AddOnceLevel;
    Buy([=] {
        for (int i = 0; i < (getsTwo ? 2 : 1); ++i)
            FightManager::Instance()->PurchasePlayerCharacter(FightConst::GetOriginalCharacterId(type));
    });
}

void GameUI::ShowGoldEffect() {
    AudioDefine::PlayAudio(AudioDefine::ui_getGold);
    EffectDefine::PlayEffect(EffectDefine::UI_Game_Gold, {}, Get("imgGold"));
}

// ---- The round

void GameUI::RefreshLevelInfo() {
    const int level = LevelControl::I().LevelId();
    Get<Text>("txtLevel")->SetText(GameFrameEntry::GetModule<LangModule>().GetFormat(LevelKey, level));

    const auto& maps = ConfigMgr::Instance().dicMap;
    const int map = LevelControl::I().MapId();
    const int next = map < maps.At(maps.Count() - 1).first ? map + 1 : maps.At(0).first;
    SetSprite(Get<Image>("imgNowMap"), maps.Find(map)->icon, UIAtlas::ItemIcon);
    SetSprite(Get<Image>("imgNextMap"), maps.Find(next)->icon, UIAtlas::ItemIcon);

    const std::vector<Ref<SceneObject>> steps = GetChildrenTransform(Get("imgProgress"));
    const int current = (level - 1) % static_cast<int>(steps.size());
    for (int i = 0; i <= current; ++i)
        SetSprite(steps[i]->Get<Image>(), i < current ? WonStep : CurrentStep, UIAtlas::PublickBK);
}

void GameUI::RefreshSkins() {
    const Skin::SkinControl& skins = Skin::SkinControl::I();
    const std::vector<Ref<SceneObject>> places = GetChildrenTransform(Get("worn"));
    for (int id : skins.choosedSkinList()) {
        const std::size_t place = Skin::SkinManager::KindOf(id) - 1;
        const SkinConfig* skin = skins.GetSkinConfig(id);
        if (skin && place < places.size()) SetSprite(places[place]->Get<Image>(), skin->icon, UIAtlas::SkinUI);
    }
}

bool GameUI::IsFieldInSight() {
    Ref<GameUI> own = Screens().GetUI<GameUI>();
    if (!own || !own->IsInstance()) return false;
    return std::ranges::all_of(Screens().UIList().Keys(), [](const std::string& name) {
        return name == ShortTypeName<GameUI>() || name == ShortTypeName<CharacterInfoUI>();
    });
}

void GameUI::OnStartClick() {
    if (!IsFieldInSight()) return;
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    isArrowShown_ = false;
    Get("objGuide")->SetActive(false);
    LevelControl::I().Relax_Start();
}

void GameUI::OnFightStart(const Values&) {
    if (dragItem_) dragItem_->CancelDrag();
    for (const char* part : {"objBottom", "objStart", "objLevelInfo", "btnSkin"}) Get(part)->SetActive(false);
}

void GameUI::OnHomeClick() { GameFrameEntry::StartGame("Proj_vekt", TheWorld().SceneName(TheWorld().ActiveScene())); }

}
