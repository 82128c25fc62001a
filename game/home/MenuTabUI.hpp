#pragma once
#include "engine/ui/Button.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt::UI::MainMenu {

// The tab bar at the bottom of the home screen. It switches pages, marks what is locked or new, and opens the pop-ups
// the player should see on coming home.
class MenuTabUI : public BaseUI {
public:
    MenuTabUI() : BaseUI(EUINode::UIPopup, EUIAnim::Customize, EUIAnim::Customize) {}

    // Switches to a page. Returns false if nothing changes: pages are sliding, or the page is already open or not
    // loaded yet.
    bool CheckUI(MenuItemType type);
    void OpenShopUICoinPage();
    void OpenShopUIDiamondPage();
    void OpenSkinUIPage();
    void OpenMainPage() { SelectMain(); }
    Ref<SceneObject> GetMainBtnRect() const { return Get("objMainUnSelected"); }

    // Hides the home screen when a level begins. It reopens on its main page.
    void DoClose();

    // Whether the loading screen, a lesson or a pop-up covers the home screen, even if it is still loading.
    bool IsCovered() const;

    // Refreshes the lock and the red dot on the arena's tab.
    void CheckArenaRedDot();

    bool CheckShowUpgradeGuideUI();
    // The lesson for the first commander: a finger points at the commanders' tab.
    void ShowGuildPage();
    void CloseCommanderTabGuild();

private:
    struct Looks {
        const char *off, *on;
    };
    // The fifth tab has two pairs, for upgrades and for the arena.
    static Looks LooksOf(MenuItemType type);

    void InitializeComponent() override;
    void VisibleImp(bool visible) override;
    void OnDispose() override;

    void OnTab(MenuItemType type);
    void SelectMain();
    void ShowTab(MenuItemType type, bool selected);
    Ref<SceneObject> IconOf(MenuItemType type) const;
    Routine ComeHome();

    void OnToolChange(const Values& args);
    void RefreshCommanderLock();
    void RefreshCommanderDot();
    void RefreshUpgradeLock();
    void RefreshUpgradeDot();
    void OnLocked(MenuItemType type);
    void OnCheckShowStartPanel(const Values& args = {});
    void OnCloseUI(const Values& args);
    Routine HighlightCommanderTab();

    Ref<RunningRoutine> comingHome_;
    bool popupsWait_ = false; // until another screen closes
    int guideEffectId_ = -1;
};

}
