#include "game/home/UIControl.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/Proj_tavriStartUI.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/arena/ArenaUI.hpp"
#include "game/home/commanders/CommanderUI.hpp"
#include "game/home/shop/IapControl.hpp"
#include "game/home/shop/skins/ShopUI.hpp"
#include "game/home/shop/store/StorePurchaseUI.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"
#include "game/home/upgrades/UpgradeUI.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

using namespace UI::MainMenu;

constexpr double SlideSeconds = 0.3;
// Pages are wider than the design on both sides, for wide screens.
constexpr float PageOverhang = 200;

struct PageClass {
    std::string_view name;
    Ref<BaseUI> (*show)();
};
template<class T>
PageClass Class() {
    return {ShortTypeName<T>(), []() -> Ref<BaseUI> { return GameModule::UI().Show<T>(); }};
}

// Returns nullopt if the game doesn't have this page.
std::optional<PageClass> ClassOf(MenuItemType type) {
    switch (type) {
    case MenuItemType::PruchaseUI: return Class<StorePurchaseUI>();
    case MenuItemType::SkinShopUI: return Class<ShopUI>();
    case MenuItemType::StartUI: return Class<Proj_tavriStartUI>();
    case MenuItemType::CommanderUI: return Class<UI::MainMenu::CommanderUI>();
    case MenuItemType::UpGradeUI:
        if (UpgradeControl::I().ActiveUpdate) return Class<UpgradeUI>();
        return Class<ArenaUI>();
    default: return {};
    }
}

// The order in which they are created: what the player sees first comes first.
constexpr MenuItemType Pages[] = {MenuItemType::StartUI, MenuItemType::PruchaseUI, MenuItemType::SkinShopUI,
                                  MenuItemType::CommanderUI, MenuItemType::UpGradeUI};

}

Ref<TopInfoUI> UIControl::TopInfoUI() const { return GameModule::UI().GetUI<UI::MainMenu::TopInfoUI>(); }
Ref<MenuTabUI> UIControl::MenuTabUI() const { return GameModule::UI().GetUI<UI::MainMenu::MenuTabUI>(); }
Ref<Proj_tavriStartUI> UIControl::StartUI() const { return GameModule::UI().GetUI<Proj_tavriStartUI>(); }
Ref<CommanderUI> UIControl::CommanderUI() const { return GameModule::UI().GetUI<UI::MainMenu::CommanderUI>(); }

Ref<StorePurchaseUI> UIControl::StoreUI() const { return GameModule::UI().GetUI<StorePurchaseUI>(); }

Ref<BaseUI> UIControl::Page(MenuItemType type) const {
    std::optional<PageClass> page = ClassOf(type);
    return page ? GameModule::UI().GetUI(std::string(page->name)) : nullptr;
}

Ref<SceneObject> UIControl::GetMainUITrans(MenuItemType type) const {
    Ref<BaseUI> page = Page(type);
    return page ? page->sceneObject : nullptr;
}

float UIControl::MeasureWidth() const {
    Ref<SceneObject> root = GameModule::UI().UIRoot;
    return root ? root->transform.Rect().Size().x + 2 * PageOverhang : width_;
}

// The display can get wider during play, as when a phone is unfolded. Pages waiting beside the view would then reach
// into it.
void UIControl::Updata(float, float) {
    ShowLand();
    const float width = MeasureWidth();
    if (width == width_ || slide_.Exists()) return;
    width_ = width;
    for (MenuItemType page : Pages)
        if (page != CurUIType) Place(page, width_);
}

void UIControl::OnInit() {
    width_ = MeasureWidth();
    EffectControl::I().GoldText = {this, [this] { return GoldText(); }};
    EffectControl::I().DiamondsText = {this, [this] { return DiamondsText(); }};
    Listen(Constant::Event::GamePlayState, {this, &UIControl::OnGamePlayState});
    Listen(Constant::Event::HomeCovered, {this, &UIControl::OnHomeCovered});
}

void UIControl::OnDispose() {
    slide_.Kill();
    Iap::IapControl::OnDispose();
}

void UIControl::OnGamePlayState(const Values& args) {
    using State = Constant::PlayStateEnum;
    switch (ValueAt<State>(args, 0)) {
    case State::StartUI:
        ShowTopInfoUI();
        GameModule::UI().Show<UI::MainMenu::MenuTabUI>()->SetVisible(true);
        GameFrameEntry::EnterHomeUI();
        break;
    case State::Victory:
        ShowTopInfoUI();
        TopInfoUI()->RendererPart(TopInfoUI::GOLD);
        break;
    case State::Exit:
        if (Ref<UI::MainMenu::TopInfoUI> top = TopInfoUI()) top->RendererPart(TopInfoUI::ALL);
        break;
    default: break;
    }
}

// Two quick taps may have opened two screens, one of which then started the level.
void UIControl::OnHomeCovered(const Values&) {
    if (Ref<UI::MainMenu::MenuTabUI> tabs = MenuTabUI()) tabs->DoClose();
    for (const std::string& name : GameModule::UI().UIList().Keys()) {
        const EUINode layer = GameModule::UI().GetUI(name)->UINode;
        const bool stays = name == ShortTypeName<UI::MainMenu::MenuTabUI>() || name == ShortTypeName<LoadingUI>();
        if (layer > EUINode::UIWindow && layer < EUINode::UIStory && !stays) GameModule::UI().CloseForName(name);
    }
    CloseTopInfoUI();
}

// Pages

bool UIControl::OpenMenuItemUI(MenuItemType type) {
    Ref<SceneObject> next = GetMainUITrans(type);
    if (!next || type == CurUIType || !CanCheckTab()) return false;
    if (CurUIType == MenuItemType::NoneUI) {
        for (MenuItemType page : Pages) Place(page, page == type ? 0 : width_);
        Page(type)->SetVisible(true);
        return true;
    }

    Ref<SceneObject> current = GetMainUITrans(CurUIType);
    if (!current) return false;
    SwitchActions(CurUIType, type);
    // The new page is attached to the old one while both move.
    Ref<SceneObject> parent = current->Parent();
    float side = type < CurUIType ? -width_ : width_;
    next->SetParent(current, KeepPose::World);
    next->transform.Rect().SetAnchoredPosition({side, 0});
    slide_ = MoveAnchoredTo(current, Coordinate::X, -side, SlideSeconds).OnDone([=] {
        next->SetParent(parent, KeepPose::World);
    });
    ShowLand();
    return true;
}

void UIControl::ShowLand() {
    const bool covered = CurUIType == MenuItemType::PruchaseUI || CurUIType == MenuItemType::CommanderUI ||
                         (CurUIType == MenuItemType::UpGradeUI && !UpgradeControl::I().ActiveUpdate);
    if (Ref<Camera> camera = GameControl::I().HomeCamera) camera->SetEnabled(!covered || !CanCheckTab());
}

void UIControl::SwitchActions(MenuItemType from, MenuItemType to) {
    Ref<ArenaUI> arena = GameModule::UI().GetUI<ArenaUI>();
    // A pop-up may lead to another page while one of the arena's is open, which would then cover that page too.
    if (arena && from == MenuItemType::UpGradeUI) arena->OnSysBackkeyClick();
    if (from == MenuItemType::PruchaseUI) StoreUI()->OnHideUIAction();
    if (to == MenuItemType::PruchaseUI) StoreUI()->OnShowUIAction();
    if (from == MenuItemType::StartUI) StartUI()->KillLogoAnim();
    if (from == MenuItemType::SkinShopUI) {
        ActivityAchievementTaskControl::I().CountSkins();
        GameModule::UI().GetUI<ShopUI>()->MarkSeen();
    }
    GameControl::I().SetCommanderCameraStatus(to == MenuItemType::CommanderUI);
    Ref<UI::MainMenu::TopInfoUI> top = TopInfoUI();
    if (top && from == MenuItemType::UpGradeUI) top->RendererPart(TopInfoUI::ALL);
    if (!arena) return;
    if (from == MenuItemType::UpGradeUI) MenuTabUI()->CheckArenaRedDot();
    if (to == MenuItemType::UpGradeUI) {
        if (top) top->UnrendererPart(TopInfoUI::ALL);
        ArenaControl::I().RefreshTime(1);
        arena->RefreshSeasonState();
        const ArenaRow player = ArenaControl::I().PlayerData();
        ArenaControl::I().ArenaMgr()->Report(&ADHelper::Report_activity_enter,
                                             Format("{0} {1}", player->rank, player->cn));
    }
}

void UIControl::Place(MenuItemType type, float x) {
    if (Ref<SceneObject> page = GetMainUITrans(type)) page->transform.Rect().SetAnchoredPosition({x, 0});
}

void UIControl::OpenAllMenuItemUI() {
    StopRoutine(opening_);
    opening_ = UpdateManager::Instance()->StartRoutine(OpenPages());
}

Routine UIControl::OpenPages() {
    for (MenuItemType type : Pages) {
        std::optional<PageClass> page = ClassOf(type);
        if (!page) continue;
        if (Ref<BaseUI> open = Page(type)) {
            open->SetVisible(true);
            continue;
        }
        page->show();
        co_await EndOfFrame();
    }
}

void UIControl::CloseAllMenuItemUI() {
    StopRoutine(opening_);
    slide_.Complete(); // a page attached to another one would vanish with it
    for (MenuItemType type : Pages)
        if (Ref<BaseUI> page = Page(type)) page->SetVisible(false);
}

void UIControl::CloseAllUI() {
    StopRoutine(opening_);
    slide_.Complete();
    for (const std::string& name : GameModule::UI().UIList().Keys())
        if (name != ShortTypeName<LoadingUI>() && name != ShortTypeName<UI::MainMenu::TopInfoUI>())
            GameModule::UI().CloseForName(name);
    topLayers_.clear();
    AdjustTopInfoBar("", "");
    ShowTopInfoUI();
    CurUIType = MenuItemType::NoneUI;
}

bool UIControl::OpenNextPopup() {
    return std::ranges::any_of(std::map(popups_), [](const auto& popup) { return popup.second(); });
}

// The bar at the top

void UIControl::ShowTopInfoUI() {
    Ref<UI::MainMenu::TopInfoUI> top = GameModule::UI().Show<UI::MainMenu::TopInfoUI>();
    top->SetVisible(true);
    top->RendererPart(TopInfoUI::ALL);
}

void UIControl::CloseTopInfoUI() {
    Ref<UI::MainMenu::TopInfoUI> top = TopInfoUI();
    if (!top) return;
    top->SetVisible(false);
    top->UnrendererPart(TopInfoUI::ALL);
}

void UIControl::RefreshTopInfoUI() {
    if (Ref<UI::MainMenu::TopInfoUI> top = TopInfoUI()) top->RefreshInfo();
}

void UIControl::AdjustTopInfoBar(const std::string& diamondLayer, const std::string& goldLayer) {
    if (!diamondLayer.empty() || !goldLayer.empty())
        topLayers_.emplace_back(diamondLayer, goldLayer);
    else if (!topLayers_.empty())
        topLayers_.pop_back();
    PlaceTopInfoBar();
}

void UIControl::PlaceTopInfoBar() {
    Ref<UI::MainMenu::TopInfoUI> top = TopInfoUI();
    if (!top || !top->IsInstance()) return; // the bar calls this itself once it has loaded
    const auto [diamonds, gold] = topLayers_.empty() ? std::pair<std::string, std::string>() : topLayers_.back();
    top->SetDiamondBarlayer(diamonds);
    top->SetGoldBarlayer(gold);
}

static Ref<Text> OnScreen(Ref<BaseUI> top, Ref<Text> counter) {
    return top->IsVisible() && counter && counter->Node().ActiveInTree() ? counter : nullptr;
}

Ref<Text> UIControl::GoldText() const {
    Ref<UI::MainMenu::TopInfoUI> top = TopInfoUI();
    return top ? OnScreen(top, top->GoldText()) : nullptr;
}

Ref<Text> UIControl::DiamondsText() const {
    Ref<UI::MainMenu::TopInfoUI> top = TopInfoUI();
    return top ? OnScreen(top, top->DiamondText()) : nullptr;
}

}
