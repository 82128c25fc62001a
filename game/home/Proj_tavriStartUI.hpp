#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The main page of the home screen: the start button with the next level, and buttons that lead to everything else.
class Proj_tavriStartUI : public BaseUI {
public:
    Proj_tavriStartUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}

    // Called each time the page appears. Sends "LoadStartingUI" at the end.
    void RefreshUIInfo();
    // Shows the buttons of whatever is on offer now.
    void RefreshUIStatus();

    // The second game unlocks at level 9.
    void RefreshPartyEntry();

    // For the features behind the buttons. These do nothing once the page has closed.
    void SetEntryRedDot(bool show); // when a free spin of the lucky wheel is waiting
    void RefreshFestivalEntry();    // with the time until the festival starts or ends
    // Kind 0 is the tasks button, kind 1 its red dot.
    void TaskInEntranceNode(int kind, bool show);
    void RefreshLimitedBagInfo();
    void ShowDiamondLimitedBag(bool show) { ShowEntry("btn_DiamondLimitedBag", show); }
    void RefreshDiamondLimitedTime(const std::string& text);

    // The logo hops when tapped. This puts it back at once.
    void KillLogoAnim();

    // Disables the target's sphere collider, so that touches pass through. Returns null if it has none.
    static Ref<SceneObject> DestroyCollider(Ref<SceneObject> target);

private:
    void InitializeComponent() override;
    void VisibleImp(bool visible) override;
    void CloseBefore() override;
    void OnDispose() override;

    void ShowEntry(const char* entry, bool show);
    static bool IsCovered();
    void StartLevel();
    void StartSecondGame();
    void ShowNoAds();
    void BuyNoAds();
    void OpenLuckyWheel();
    void OpenFestival();
    void BounceLogo();
    void OnTouchBegin(float x, float y);
    void ApplyLevelInput();

    Tween bounce_;
    std::optional<Vec3> logoRestPosition_;
};

}
