#include "game/home/Proj_tavriStartUI.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/assets/Scenes.hpp"
#include "framework/core/InputManager.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/save/LocalDataControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/base/tools/GameDefine.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/SelectStageUI.hpp"
#include "game/home/activities/challenge/DailyChallengeControl.hpp"
#include "game/home/activities/festival/FestActUI.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"
#include "game/home/activities/questionnaire/QuestionnaireUI.hpp"
#include "game/home/activities/race/RaceActivityWaitUI.hpp"
#include "game/home/activities/wheel/LuckyWhellUI.hpp"
#include "game/home/settings/Proj_tavriStartSetupUI.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/offers/FirstChargeUI.hpp"
#include "game/home/shop/offers/ItemBagControl.hpp"
#include "game/home/shop/offers/LimitedDiamondBagUI.hpp"
#include "game/home/shop/offers/LimitedItemBagUI.hpp"
#include "game/home/shop/offers/PiggyBankControl.hpp"
#include "game/home/shop/offers/PiggyBankUI.hpp"
#include "game/home/tasks/TaskPanelUI.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr const char* LevelKey = "startUI/level";
constexpr const char* NoConnection = "ValentineUI.UnConnectedTips";

// Buttons that stay hidden until their features show them.
constexpr const char* HiddenAtFirst[] = {"taskBtn", "btn_Easter", "btn_limitedBag", "img1stCharge"};

template<class T>
void OpenScreen() {
    Extension::PlayClick();
    GameDefine::ShowUI<T>(true);
}

}

void Proj_tavriStartUI::InitializeComponent() {
    const std::vector<std::string> logo = GameModule::Lang().GetImageData("logo");
    if (!logo.empty()) SetTexturesSprite(Get<Image>("imgLogo"), Format("Logo/{0}", logo[0]), true);
    for (const char* entry : HiddenAtFirst) ShowEntry(entry, false);
    for (const char* start : {"btnStart", "btnNewStart"})
        AddClick(Get<Button>(start), this, &Proj_tavriStartUI::StartLevel);
    for (const char* start : {"btnStartParty", "btnNewStartParty"})
        AddClick(Get<Button>(start), this, &Proj_tavriStartUI::StartSecondGame);
    ShowEntry("btnNewStartParty", AppInfoManager::Instance()->GetDesignModeStatic() != 1);
    AddClick(Get("objLock"), [] {
        Extension::PlayClick();
        SDKToolManager::Instance()->ShowToast(
            GameModule::Lang().GetFormat("HeroDetailUI.NotOpened", Constant::CommonData::MorluOpenLevel - 1));
    });
    AddClick(Get<Button>("SetBtn"), &OpenScreen<Proj_tavriStartSetupUI>);
    AddClick(Get<Button>("btnSelectStage"), &OpenScreen<SelectStageUI>);
    AddClick(Get<Button>("btn_limitedBag"), &OpenScreen<LimitedItemBagUI>);
    AddClick(Get<Button>("btn_DiamondLimitedBag"), &OpenScreen<LimitedDiamondBagUI>);
    AddClick(Get<Button>("img1stCharge"), &OpenScreen<FirstChargeUI>);
    AddClick(Get<Button>("btn_ads"), this, &Proj_tavriStartUI::BuyNoAds);
    AddClick(Get<Button>("btn_piggybank"), &OpenScreen<PiggyBankUI>);
    AddClick(Get<Button>("btn_luckywhell"), this, &Proj_tavriStartUI::OpenLuckyWheel);
    AddClick(Get<Button>("taskBtn"), &OpenScreen<TaskPanelUI>);
    AddClick(Get<Button>("btn_Easter"), this, &Proj_tavriStartUI::OpenFestival);
    AddClick(Get<Button>("btn_questionnaire"), &OpenScreen<QuestionnaireUI>);
    AddClick(Get<Button>("btn_DailyChallenge"), [] { DailyChallengeControl::I().OpenChallengeScreen(); });
    DailyChallengeControl::I().SetTimeComponent(Get("btn_DailyChallenge")->GetInTree<Text>(Inactive::Include));
    AddClick(Get<Button>("imgLogo"), this, &Proj_tavriStartUI::BounceLogo);
    AddClick(Get<Button>("SetLevelBtn"), this, &Proj_tavriStartUI::ApplyLevelInput);
    Get("SetLevelBtn")->Parent()->SetActive(LoadPrefabControl::I().IsEditor);
    Listen(GlobalEventType::CommodityChange, {this, [this](const Values&) { ShowNoAds(); }});
    InputManager::AddTouchBeginListener({this, &Proj_tavriStartUI::OnTouchBegin});
}

void Proj_tavriStartUI::OnDispose() {
    InputManager::RemoveTouchBeginListener({this, &Proj_tavriStartUI::OnTouchBegin});
}

// Lets the player tap the soldiers behind the page.
void Proj_tavriStartUI::OnTouchBegin(float x, float y) {
    if (LevelControl::I().CurPlayState != Constant::PlayStateEnum::StartUI) return;
    if (UIControl::I().CurUIType != MenuItemType::StartUI || GameModule::UI().IsCovered({x, y}, sceneObject)) return;
    const RayHit hit = SkillControl::I().GetRaycastHit(x, y, GameControl::I().HomeCamera, Constant::Layers::Scenes11);
    if (!hit) return;
    if (Ref<Animator> animator = hit.collider->Get<Animator>()) animator->SetTrigger("Trigger");
}

void Proj_tavriStartUI::VisibleImp(bool visible) {
    BaseUI::VisibleImp(visible);
    if (visible) RefreshUIInfo();
}

// The race's summary lies on this page.
void Proj_tavriStartUI::CloseBefore() { GameModule::UI().Close<ActivityMenu::RaceActivityWaitUI>(); }

void Proj_tavriStartUI::RefreshUIInfo() {
    if (!sceneObject) return;
    int level = LevelControl::I().CurLevel();
    Get<InputField>("LevelInputField")->SetText(std::to_string(level));
    std::string caption = level == 0 ? "" : GameModule::Lang().Get(LevelKey) + " " + std::to_string(level);
    for (const char* text : {"txt_level", "txt_startLevel"}) Get<Text>(text)->SetText(caption);
    ShowEntry("txt_startLevel", level != 0);
    const int passedLevels = GameModule::Config().mineStatisticsEventConfig.MorluLevelID;
    if (level != 0)
        Get<Text>("txt_level2")
            ->SetText(Format("{0} {1}", GameModule::Lang().Get(LevelKey),
                             GameStatisticsExpansion::GameValue(passedLevels) + 1));
    RefreshPartyEntry();
    RefreshUIStatus();
    ShowNoAds();
    MsgDispatcher::SendMessage(GlobalEventType::LoadStartingUI);
}

void Proj_tavriStartUI::RefreshFestivalEntry() {
    FestivalActivityControl& festival = FestivalActivityControl::I();
    const ActivityStatus status = festival.Status();
    if (!sceneObject || status == ActivityStatus::UnConnected) return;
    const bool isShown = status == ActivityStatus::Locked || status == ActivityStatus::OnActivity;
    ShowEntry("btn_Easter", isShown);
    if (!isShown) return;
    festival.RefreshRemainingTime();
    Get<Text>("textEasterTime")
        ->SetText(ServerTimeModule::LeftText(festival.DayTime, festival.HourTime, festival.MinTime, festival.SecTime));
}

void Proj_tavriStartUI::OpenLuckyWheel() {
    if (ServerTimeModule::I().ConnectedNext())
        OpenScreen<ActivityMenu::LuckyWhellUI>();
    else
        SDKToolManager::Instance()->ShowToast(GameModule::Lang().Get(NoConnection));
}

void Proj_tavriStartUI::OpenFestival() {
    Extension::PlayClick();
    if (FestivalActivityControl::I().Status() != ActivityStatus::UnConnected)
        GameModule::UI().Show<ActivityMenu::FestActUI>();
    else
        SDKToolManager::Instance()->ShowToast(GameModule::Lang().Get(NoConnection));
}

void Proj_tavriStartUI::RefreshPartyEntry() {
    if (!sceneObject) return;
    bool isOpen = GameModule::LocalData()->LevelID() >= Constant::CommonData::MorluOpenLevel;
    for (const char* entry : {"txt_party", "btnStartParty"}) ShowEntry(entry, isOpen);
    ShowEntry("objLock", !isOpen);
}

void Proj_tavriStartUI::StartSecondGame() {
    Extension::PlayClick();
    if (GameModule::LocalData()->LevelID() < Constant::CommonData::MorluOpenLevel || IsCovered()) return;
    GameModule::UI().Close<ActivityMenu::RaceActivityWaitUI>();
    GameFrameEntry::StartGame("Proj_morlu", ActiveSceneName());
}

void Proj_tavriStartUI::ShowEntry(const char* entry, bool show) {
    if (sceneObject) Get(entry)->SetActive(show);
}

void Proj_tavriStartUI::RefreshUIStatus() {
    ShowEntry("btn_DailyChallenge", DailyChallengeControl::I().ActiveUpdate);
    const QuestionnaireControl& survey = QuestionnaireControl::I();
    const bool isAsked = survey.GetQuestionnaireStatus();
    ShowEntry("btn_questionnaire", isAsked);
    if (isAsked) ShowEntry("img_reddot_questionnaire", survey.IsFirstShow() || survey.GetSubmitStatus());
    ShowEntry("img1stCharge", LocalDataControl::I().GetFirstChargeStatus());
    if (sceneObject) PiggyBankControl::I().SetBtnState(Get("btn_piggybank"));
    RefreshLimitedBagInfo();
}

void Proj_tavriStartUI::RefreshLimitedBagInfo() {
    const bool isThere = ItemBagControl::I().IsLimitedBagExited();
    ShowEntry("btn_limitedBag", isThere);
    if (isThere && sceneObject) Get<Text>("textLimitedTime")->SetText(ItemBagControl::I().GetLimitedLeftTime());
}

void Proj_tavriStartUI::SetEntryRedDot(bool show) {
    if (sceneObject) Get("btn_luckywhell")->Child(0)->SetActive(show);
}

void Proj_tavriStartUI::TaskInEntranceNode(int kind, bool show) {
    if (kind == 0) ShowEntry("taskBtn", show);
    if (kind == 1) ShowEntry("img_red_achievement", show);
}

void Proj_tavriStartUI::RefreshDiamondLimitedTime(const std::string& text) {
    if (sceneObject) Get<Text>("textDiamondLimitedTime")->SetText(text);
}

void Proj_tavriStartUI::ShowNoAds() {
    ShowEntry("btn_ads", !Iap::IapControl::I().HaveCommodity(Iap::IapControl::adsGameKey));
}

void Proj_tavriStartUI::BuyNoAds() {
    Extension::PlayClick();
    Iap::IapControl::I().RequestBuyProduct(Iap::IapControl::adsGameKey);
}

// A screen that the player has just tapped may still be loading, and would open over the battle.
bool Proj_tavriStartUI::IsCovered() {
    Ref<MenuTabUI> tabs = GameModule::UI().GetUI<MenuTabUI>();
    return !tabs || tabs->IsCovered();
}

void Proj_tavriStartUI::StartLevel() {
    if (IsCovered()) return;
    KillLogoAnim();
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Enter, false);
    Extension::PlayClick();
}

void Proj_tavriStartUI::BounceLogo() {
    Ref<SceneObject> logo = Get("imgLogo");
    if (!logoRestPosition_) logoRestPosition_ = logo->transform.LocalPosition();
    Get<Button>("imgLogo")->SetEnabled(false);
    Sequence hop;
    hop.Append(MoveLocalTo(logo, *logoRestPosition_ + Vec3(50), 0.2))
        .Append(MoveLocalTo(logo, *logoRestPosition_, 0.25))
        .Call([button = Get<Button>("imgLogo")] { button->SetEnabled(true); });
    bounce_ = hop;
}

void Proj_tavriStartUI::KillLogoAnim() {
    bounce_.Kill();
    if (!sceneObject || !logoRestPosition_) return;
    Get("imgLogo")->transform.SetLocalPosition(*logoRestPosition_);
    Get<Button>("imgLogo")->SetEnabled(true);
}

Ref<SceneObject> Proj_tavriStartUI::DestroyCollider(Ref<SceneObject> target) {
    Ref<SphereCollider> sphere = target->Get<SphereCollider>();
    if (!sphere) return nullptr;
    sphere->SetEnabled(false);
    return target;
}

void Proj_tavriStartUI::ApplyLevelInput() {
    std::optional<int> level = ParseInt(Get<InputField>("LevelInputField")->GetText());
    if (!level) return;
    LevelControl::I().SetCurLevel(std::max(*level, 0));
    RefreshUIInfo();
}

}
