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

// The pages of the home screen, from left to right.
enum class MenuItemType { NoneUI, PruchaseUI, SkinShopUI, StartUI, CommanderUI, UpGradeUI };

// What may open by itself when the player comes home, the first one first.
enum class HomePopup { LimitedItemBag, Festival, RaceStart, RaceReward };

// Holds the home screen together: five pages side by side, of which one is seen, the tab bar below and the bar with the
// player's goods above. It comes up when the level flow is at home, and goes when a level begins.
class UIControl : public ControlBase<UIControl> {
public:
    // None while they are not open.
    Ref<UI::MainMenu::TopInfoUI> TopInfoUI() const;
    Ref<UI::MainMenu::MenuTabUI> MenuTabUI() const;
    Ref<UI::MainMenu::Proj_tavriStartUI> StartUI() const;
    Ref<UI::MainMenu::CommanderUI> CommanderUI() const;
    Ref<UI::MainMenu::StorePurchaseUI> StoreUI() const;
    Ref<BaseUI> Page(MenuItemType type) const;

    // The page on screen. The tab bar sets it after a switch.
    MenuItemType CurUIType = MenuItemType::NoneUI;
    // False while pages slide: then there is no other switch.
    bool CanCheckTab() const { return !slide_.Exists(); }
    // The distance from page to page.
    float UIWidth() const { return width_; }

    // Slides to a page, or shows the first one at once. False, with nothing changed, when it is the one on screen or one
    // of the two isn't there yet.
    bool OpenMenuItemUI(MenuItemType type);
    // The page that slides in is there at once.
    void EndSlide() { slide_.Complete(); }
    Ref<SceneObject> GetMainUITrans(MenuItemType type) const;
    // Shows all pages; those that don't exist yet are made, one in each frame.
    void OpenAllMenuItemUI();
    void CloseAllMenuItemUI();
    // Closes all screens but the bar at the top and the cover over them, to rebuild the home screen from another save.
    void CloseAllUI();

    void ShowTopInfoUI();
    void CloseTopInfoUI();
    void RefreshTopInfoUI();
    // Lifts diamonds and gold onto the layer of a screen that sells something; empty names put them back to where they
    // were before.
    void AdjustTopInfoBar(const std::string& diamondLayer, const std::string& goldLayer);
    void PlaceTopInfoBar(); // the bar calls it, too, once it is there
    // The counters at the top, into which rewards fly; none while they are not on screen.
    Ref<Text> GoldText() const;
    Ref<Text> DiamondsText() const;

    // What a purchase has brought flies from its shelf to its counter, if both can be seen.
    void PurchaseUIFlyReward(int productId, int itemId, int count, bool doubled);
    void SetPurchaseSuccessStatus();
    // The very first purchase brings a present. It goes into the save at once; the player sees it when he is at home.
    void GiveFirstCharge();
    void CheckFirstCharge();

    // Each control adds its own, in OnInit. `open` answers whether it has opened its screen; the next one comes once that is
    // closed.
    //     UIControl::I().AddPopup(HomePopup::Festival, {this, &FestivalActivityControl::CheckShowStartPanel});
    void AddPopup(HomePopup popup, Callback<bool()> open) { popups_[popup] = std::move(open); }
    bool OpenNextPopup();

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    void OnGamePlayState(const Values& args);
    // Closes all of it. The player sees it until the cover hides the home.
    void OnHomeCovered(const Values&);
    void ShowFirstCharge(const Values& args = {});
    void SwitchActions(MenuItemType from, MenuItemType to);
    void Place(MenuItemType type, float x);
    float MeasureWidth() const;
    // Draws the land behind the pages only while something of it can be seen.
    void ShowLand();
    Routine OpenPages();

    float width_ = 1080;
    Tween slide_;
    Ref<RunningRoutine> opening_;
    std::map<HomePopup, Callback<bool()>> popups_;
    std::vector<std::pair<std::string, std::string>> topLayers_; // of the screens that have lifted it
    bool firstChargeWaits_ = false;
};

}
