#include "game/home/MenuTabUI.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/guide/GuidanceMaskUI.hpp"
#include "game/battle/guide/GuideMaskUI.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"
#include "game/battle/screens/Proj_tavriPlayUI.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/commanders/CommanderUI.hpp"
#include "game/home/shop/store/StorePurchaseUI.hpp"
#include "game/home/upgrades/UpgradeUI.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <algorithm>

namespace Proj_vekt::UI::MainMenu {
namespace {

using MenuItemType::PruchaseUI, MenuItemType::SkinShopUI, MenuItemType::StartUI, MenuItemType::UpGradeUI;

constexpr MenuItemType MenuItems[] = {PruchaseUI, SkinShopUI, StartUI, MenuItemType::CommanderUI, UpGradeUI};
constexpr float SmallIcon = 0.6f;
constexpr SortingLayer LessonLayer = SortingLayer::UIAlert; // the first lesson's highlights stand above its mask
constexpr int LessonOrder = 2;

bool HasUpgrades() { return UpgradeControl::I().ActiveUpdate; }
int CommandersFrom() {
    const CommanderConfig* first = GameModule::Config().dicCommander.Find(1);
    return first ? first->unlockLevel : 0;
}

}

MenuTabUI::Looks MenuTabUI::LooksOf(MenuItemType type) {
    switch (type) {
    case PruchaseUI: return {"objShopUnSelected", "objShopSelected"};
    case SkinShopUI: return {"objSkinUnSelected", "objSkinSelected"};
    case StartUI: return {"objMainUnSelected", "objMainSelected"};
    case MenuItemType::CommanderUI: return {"objOtherUnSelected", "objOtherSelected"};
    default:
        return HasUpgrades() ? Looks{"objUpgradeUnSelected", "objUpgradeSelected"}
                             : Looks{"objToolUnSelected", "objToolSelected"};
    }
}

void MenuTabUI::InitializeComponent() {
    Get("objUpgradeUnSelected")->SetActive(HasUpgrades());
    Get("objToolUnSelected")->SetActive(!HasUpgrades());
    for (MenuItemType tab : MenuItems) {
        AddClick(Get<Button>(LooksOf(tab).off), this, &MenuTabUI::OnTab, tab);
        AddClick(Get<Button>(LooksOf(tab).on),
                 {this, [icon = IconOf(tab)] {
                      Sequence pop;
                      pop.Append(ScaleTo(icon, SmallIcon, 0.1)).Append(ScaleTo(icon, 1, 0.2));
                  }});
    }
    AddClick(Get("imgCommanderLock"), this, &MenuTabUI::OnLocked, MenuItemType::CommanderUI);
    AddClick(Get(LooksOf(UpGradeUI).off)->FindBelow("imgUpgradeLock"), this, &MenuTabUI::OnLocked, UpGradeUI);
    Listen(GlobalEventType::ToolChange, {this, &MenuTabUI::OnToolChange});
    Listen(GlobalEventType::CheckUISortAfterStartUIShow, {this, &MenuTabUI::OnCheckShowStartPanel});
    Listen(GlobalEventType::CloseUI, {this, &MenuTabUI::OnCloseUI});
}

void MenuTabUI::OnDispose() {
    UIControl::I().CurUIType = MenuItemType::NoneUI;
    GameModule::Effect().Close(guideEffectId_);
}

void MenuTabUI::VisibleImp(bool visible) {
    BaseUI::VisibleImp(visible);
    StopRoutine(comingHome_);
    if (!visible) return;
    UIControl::I().OpenAllMenuItemUI();
    RefreshCommanderLock();
    RefreshUpgradeLock();
    RefreshUpgradeDot();
    comingHome_ = StartRoutine(ComeHome());
}

// The pages load one after another.
Routine MenuTabUI::ComeHome() {
    auto isThere = [](MenuItemType type) {
        return Until([type] { return UIControl::I().GetMainUITrans(type) && UIControl::I().CanCheckTab(); });
    };
    co_await isThere(StartUI);
    SelectMain();
    OnCheckShowStartPanel();
    if (std::exchange(PVPController::I().IsExitFromPvPModel, false)) {
        co_await isThere(UpGradeUI);
        CheckUI(UpGradeUI);
        UIControl::I().EndSlide(); // the cover is about to disappear
    }
    if (std::exchange(UpgradeControl::I().isShowUpgradeAfterFail, false)) {
        co_await isThere(UpGradeUI);
        OnTab(UpGradeUI);
    }
}

void MenuTabUI::DoClose() {
    if (!IsVisible()) return;
    SelectMain();
    UIControl::I().CloseAllMenuItemUI();
    ShowTab(UIControl::I().CurUIType, false);
    UIControl::I().CurUIType = MenuItemType::NoneUI;
    SetVisible(false);
}

// Switching

bool MenuTabUI::CheckUI(MenuItemType type) {
    UIControl& home = UIControl::I();
    if (!home.OpenMenuItemUI(type)) return false;
    ShowTab(home.CurUIType, false);
    home.CurUIType = type;
    ShowTab(type, true);
    // A pop-up that was still loading may have led the player away from the first lesson.
    if (type != MenuItemType::CommanderUI && GameModule::UI().GetUI<GuidanceMaskUI>())
        StartRoutine(HighlightCommanderTab());
    GameControl::I().MoveCamera(type == SkinShopUI);
    if (type == SkinShopUI || type == StartUI) PlayerControl::I().MoveMenuSoldier(false);
    if (type == UpGradeUI && HasUpgrades()) PlayerControl::I().MoveMenuSoldier(true);
    if (Ref<SceneObject> icon = IconOf(type)) {
        icon->transform.SetLocalScale(Vec3(SmallIcon));
        ScaleTo(icon, 1, 0.2);
    }
    return true;
}

void MenuTabUI::ShowTab(MenuItemType type, bool selected) {
    if (type == MenuItemType::NoneUI) return;
    Get(LooksOf(type).on)->SetActive(selected);
    Get(LooksOf(type).off)->SetActive(!selected);
}

Ref<SceneObject> MenuTabUI::IconOf(MenuItemType type) const {
    Ref<SceneObject> look = Get(LooksOf(type).on);
    return look ? look->FindBelow("imgSIcon") : nullptr;
}

void MenuTabUI::SelectMain() {
    CheckUI(StartUI);
    if (std::exchange(UpgradeControl::I().isInGuide, false)) GameModule::UI().Close<GuideMaskUI>();
}

void MenuTabUI::OnTab(MenuItemType type) {
    if (type != UpGradeUI || !HasUpgrades()) Extension::PlayClick();
    if (type == StartUI) {
        SelectMain();
    } else if (CheckUI(type)) {
        if (type == UpGradeUI && HasUpgrades()) GameModule::UI().GetUI<UpgradeUI>()->ShowUpgradeUI();
        if (type == MenuItemType::CommanderUI) {
            UIControl::I().CommanderUI()->RefreshSkillItemUnlockState();
            if (GameModule::LocalData()->ShowCommanderGuild()) CloseCommanderTabGuild();
        }
    }
}

void MenuTabUI::OpenShopUICoinPage() {
    if (CheckUI(PruchaseUI) || UIControl::I().CurUIType == PruchaseUI) UIControl::I().StoreUI()->ShowCoinPack();
}

void MenuTabUI::OpenShopUIDiamondPage() {
    if (CheckUI(PruchaseUI) || UIControl::I().CurUIType == PruchaseUI) UIControl::I().StoreUI()->ShowDiamondPack();
}

void MenuTabUI::OpenSkinUIPage() { OnTab(SkinShopUI); }

// Locks and dots

void MenuTabUI::OnLocked(MenuItemType type) {
    Extension::PlayClick();
    int level = type != UpGradeUI ? CommandersFrom() - 1
                : HasUpgrades()   ? UpgradeControl::I().unlockLevel
                                  : GameModule::Config().arenaConfig.unlockLevel - 1;
    SDKToolManager::Instance()->ShowToast(GameModule::Lang().GetFormat("HeroDetailUI.NotOpened", level));
}

void MenuTabUI::OnToolChange(const Values& args) {
    if (ValueAt<ToolType>(args, 0) != ToolType::Gold) return;
    RefreshCommanderDot();
    RefreshUpgradeDot();
}

void MenuTabUI::RefreshCommanderLock() {
    Get("imgCommanderLock")->SetActive(GameModule::LocalData()->LevelID() < CommandersFrom());
    RefreshCommanderDot();
}

void MenuTabUI::RefreshCommanderDot() {
    Ref<LocalDataManager> save = GameModule::LocalData();
    bool canGrow = false;
    for (const auto& [id, commander] : save->dic_commanderData) canGrow = canGrow || commander->CanGrow();
    Get("imgCommanderDot1")->SetActive(canGrow && save->LevelID() >= CommandersFrom());
}

void MenuTabUI::RefreshUpgradeLock() {
    if (!HasUpgrades()) return CheckArenaRedDot();
    const UpgradeControl& upgrades = UpgradeControl::I();
    Get(LooksOf(UpGradeUI).off)
        ->FindBelow("imgUpgradeLock")
        ->SetActive(upgrades.unlockLevel >= GameModule::LocalData()->LevelID() && !upgrades.GetIsHaveUpgrade());
}

void MenuTabUI::CheckArenaRedDot() {
    const ArenaControl& arena = ArenaControl::I();
    Ref<SceneObject> tab = Get(LooksOf(UpGradeUI).off);
    const bool locked = arena.Lock();
    tab->FindBelow("imgUpgradeLock")->SetActive(locked);
    tab->FindBelow("imgCommanderDot3")->SetActive(!locked && (arena.DailyRewardRedDot() || arena.SeasonRewardRedDot()));
}

void MenuTabUI::RefreshUpgradeDot() {
    if (!HasUpgrades()) return;
    const UpgradeControl& upgrades = UpgradeControl::I();
    const bool canPay =
        upgrades.CanPay(TroopLine::Normal) || upgrades.CanPay(TroopLine::Attack) || upgrades.CanPay(TroopLine::Defense);
    Get(LooksOf(UpGradeUI).off)
        ->FindBelow("imgCommanderDot3")
        ->SetActive(canPay && LevelControl::I().CurLevel() > upgrades.unlockLevel);
}

// Pop-ups

void MenuTabUI::OnCheckShowStartPanel(const Values&) {
    popupsWait_ = false;
    if (LevelControl::I().CurPlayState != Constant::PlayStateEnum::StartUI ||
        GameModule::UI().GetUI<Proj_tavriPlayUI>())
        return;
    if (IsCovered() || UIControl::I().OpenNextPopup())
        popupsWait_ = true;
    else if (GameModule::LocalData()->ShowCommanderGuild())
        ShowGuildPage();
    else
        CheckShowUpgradeGuideUI();
}

bool MenuTabUI::IsCovered() const {
    if (GameModule::ADHelper().IsRating()) return true;
    for (const auto& [name, screen] : GameModule::UI().UIList())
        if (screen.Get() != this && screen->UINode > EUINode::UIWindow && screen->IsVisible()) return true;
    return false;
}

void MenuTabUI::OnCloseUI(const Values&) {
    if (popupsWait_) OnCheckShowStartPanel();
}

bool MenuTabUI::CheckShowUpgradeGuideUI() {
    UpgradeControl& upgrades = UpgradeControl::I();
    upgrades.isInGuide = false;
    if (!HasUpgrades() || upgrades.unlockLevel >= LevelControl::I().RealCurLevel() ||
        GameModule::LocalData()->DefeatState() == 1 || upgrades.LevelOf(TroopLine::Normal) != 1 ||
        !upgrades.CanPay(TroopLine::Normal))
        return false;
    upgrades.isInGuide = true;
    GameModule::UI().Show<GuideMaskUI>({Get(LooksOf(UpGradeUI).off)});
    return true;
}

void MenuTabUI::ShowGuildPage() {
    if (GameModule::UI().GetUI<GuidanceMaskUI>()) return;
    GameModule::UI().Show<GuidanceMaskUI>();
    if (UIControl::I().CurUIType == MenuItemType::CommanderUI) // the player got there first
        UIControl::I().CommanderUI()->ShowCommanderGuild(static_cast<int>(LessonLayer), LessonOrder);
    else
        StartRoutine(HighlightCommanderTab());
}

Routine MenuTabUI::HighlightCommanderTab() {
    Ref<SceneObject> tab = Get(LooksOf(MenuItemType::CommanderUI).off);
    tab->Child(0)->SetActive(true);
    tab->Child(1)->SetActive(false);
    Ref<Canvas> canvas = tab->GetOrAdd<Canvas>();
    tab->GetOrAdd<Raycaster>();
    co_await EndOfFrame();
    if (!canvas) co_return;
    canvas->SetOverrideSorting(true);
    canvas->sortingLayer = LessonLayer;
    canvas->sortingOrder = LessonOrder;
    GameModule::Effect().Close(guideEffectId_); // left from the last time at home
    guideEffectId_ = GameModule::Effect().Show(EffectID::GuildFingerEffect, tab);
}

void MenuTabUI::CloseCommanderTabGuild() {
    Ref<SceneObject> tab = Get(LooksOf(MenuItemType::CommanderUI).off);
    Ref<Canvas> canvas = tab->Get<Canvas>();
    if (!canvas) return;
    tab->Child(0)->SetActive(false);
    tab->Child(1)->SetActive(true);
    UIControl::I().CommanderUI()->ShowCommanderGuild(static_cast<int>(canvas->sortingLayer), canvas->sortingOrder);
    Destroy(tab->Get<Raycaster>());
    Destroy(canvas);
    GameModule::Effect().Close(std::exchange(guideEffectId_, -1));
}

}
