#pragma once
#include "engine/ui/Button.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt::UI::MainMenu {

// The tab bar below the home screen. It switches the pages, shows what is locked and what is new, and opens by itself what
// the player should see when he comes home.
class MenuTabUI : public BaseUI {
public:
    MenuTabUI() : BaseUI(EUINode::UIPopup, EUIAnim::Customize, EUIAnim::Customize) {}

    // False when nothing changes: pages are sliding, or this one is there already or not at all.
    bool CheckUI(MenuItemType type);
    void OpenShopUICoinPage();
    void OpenShopUIDiamondPage();
    void OpenSkinUIPage();
    void OpenMainPage() { SelectMain(); }
    Ref<SceneObject> GetMainBtnRect() const { return Get("objMainUnSelected"); }

    // A level begins: the home screen goes, and comes back on its main page.
    void DoClose();

    // By the picture of the start, a lesson, a pop-up; also by one that is still loading.
    bool IsCovered() const;

    // The lock and the dot of the arena's tab.
    void CheckArenaRedDot();

    bool CheckShowUpgradeGuideUI();
    // The first commander: a finger points at his tab.
    void ShowGuildPage();
    void CloseCommanderTabGuild();

private:
    struct Looks {
        const char *off, *on;
    };
    // The fifth tab has two pairs.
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
    bool popupsWait_ = false; // until another screen is closed
    int guideEffectId_ = -1;
};

}
