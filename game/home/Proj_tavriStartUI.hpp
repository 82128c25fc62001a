#pragma once
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The main page of the home screen: the next level with its start button, and the ways to everything else.
class Proj_tavriStartUI : public BaseUI {
public:
    Proj_tavriStartUI() : BaseUI(EUINode::UIWindow, EUIAnim::FadeIn) {}

    // Each time the page appears; then the message "LoadStartingUI" goes out.
    void RefreshUIInfo();
    // Shows the entries of what is offered now.
    void RefreshUIStatus();

    // The second game opens with level 9.
    void RefreshPartyEntry();

    // For the features behind the entries; without effect once the page has gone.
    void SetEntryRedDot(bool show); // a free spin of the lucky wheel waits
    void RefreshFestivalEntry();    // with the time until the festival starts or ends
    // Kind 0: the tasks' entry, 1: its dot.
    void TaskInEntranceNode(int kind, bool show);
    void RefreshLimitedBagInfo();
    void ShowDiamondLimitedBag(bool show) { ShowEntry("btn_DiamondLimitedBag", show); }
    void RefreshDiamondLimitedTime(const std::string& text);

    // The logo hops when it is touched. This puts it back at once.
    void KillLogoAnim();

    // Touches go through the object from now on. None when it has no sphere to be touched.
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
