#pragma once
#include "engine/animation/Tween.hpp"
#include "engine/ui/Text.hpp"
#include "framework/core/IControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/tables/Constant.hpp"
#include <map>

namespace Proj_vekt {

namespace UI::MainMenu {
class CommanderUI;
class MenuTabUI;
class Proj_tavriStartUI;
class StorePurchaseUI;
class TopInfoUI;
}

// The pages of the home screen, from left to right. UpGradeUI is the arena, or the troop upgrades for players who still
// have them.
enum class MenuItemType { NoneUI, PruchaseUI, SkinShopUI, StartUI, CommanderUI, UpGradeUI };

// Pop-ups that may open by themselves when the player comes home, in this order.
enum class HomePopup { LimitedItemBag, Festival, RaceStart, RaceReward };

// Manages the home screen: five pages side by side, one of them in view, the tab bar below and the bar with the
// player's goods above. The home screen appears when the level flow returns home, and disappears when a level begins.
class UIControl : public ControlBase<UIControl> {
public:
    // Null while they are closed.
    Ref<UI::MainMenu::TopInfoUI> TopInfoUI() const;
    Ref<UI::MainMenu::MenuTabUI> MenuTabUI() const;
    Ref<UI::MainMenu::Proj_tavriStartUI> StartUI() const;
    Ref<UI::MainMenu::CommanderUI> CommanderUI() const;
    Ref<UI::MainMenu::StorePurchaseUI> StoreUI() const;
    Ref<BaseUI> Page(MenuItemType type) const;

    // The page on screen. The tab bar sets it after a switch.
    MenuItemType CurUIType = MenuItemType::NoneUI;
    // False while pages are sliding; no other switch can start then.
    bool CanCheckTab() const { return !slide_.Exists(); }
    // The distance between two pages.
    float UIWidth() const { return width_; }

    // Slides to a page, or shows the first one at once. Returns false and changes nothing if that page is already on
    // screen, or if either page isn't loaded yet.
    bool OpenMenuItemUI(MenuItemType type);
    // Finishes the slide at once.
    void EndSlide() { slide_.Complete(); }
    Ref<SceneObject> GetMainUITrans(MenuItemType type) const;
    // Shows all pages, creating missing ones at a rate of one per frame.
    void OpenAllMenuItemUI();
    void CloseAllMenuItemUI();
    // Closes every screen except the top bar and the loading cover, so that the home screen can be rebuilt from another
    // save.
    void CloseAllUI();

    void ShowTopInfoUI();
    void CloseTopInfoUI();
    void RefreshTopInfoUI();
    // Lifts diamonds and gold onto the layer of a screen that sells something. Empty names put them back where they
    // were before.
    void AdjustTopInfoBar(const std::string& diamondLayer, const std::string& goldLayer);
    void PlaceTopInfoBar(); // the bar also calls this once it has loaded
    // The counters at the top that rewards fly to. Null while they are not on screen.
    Ref<Text> GoldText() const;
    Ref<Text> DiamondsText() const;

    // Makes purchased goods fly from their shelf to their counter, if both are in view.
    void PurchaseUIFlyReward(int productId, int itemId, int count, bool doubled);
    void SetPurchaseSuccessStatus();
    // The very first purchase comes with a gift. It is saved at once, and shown when the player is at home.
    void GiveFirstCharge();
    void CheckFirstCharge();

    // Each control adds its own pop-up in OnInit. `open` returns whether it has opened a screen; the next pop-up
    // follows once that screen closes.
    //     UIControl::I().AddPopup(HomePopup::Festival, {this, &FestivalActivityControl::CheckShowStartPanel});
    void AddPopup(HomePopup popup, Callback<bool()> open) { popups_[popup] = std::move(open); }
    bool OpenNextPopup();

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    void OnGamePlayState(const Values& args);
    // Closes everything on the home screen. It stays in view until the cover hides it.
    void OnHomeCovered(const Values&);
    void ShowFirstCharge(const Values& args = {});
    void SwitchActions(MenuItemType from, MenuItemType to);
    void Place(MenuItemType type, float x);
    float MeasureWidth() const;
    // Renders the landscape behind the pages only while some of it is in view.
    void ShowLand();
    Routine OpenPages();

    float width_ = 1080;
    Tween slide_;
    Ref<RunningRoutine> opening_;
    std::map<HomePopup, Callback<bool()>> popups_;
    std::vector<std::pair<std::string, std::string>> topLayers_; // one for each screen that lifted them
    bool firstChargeWaits_ = false;
};

}
