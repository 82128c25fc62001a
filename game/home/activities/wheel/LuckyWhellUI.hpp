#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/ui/Image.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// The lucky wheel. The player gets the reward when a spin begins, and sees it when the wheel stops. A video doubles it.
class LuckyWhellUI : public BaseUI, public ISysBackKeyHandle {
public:
    LuckyWhellUI() : BaseUI(EUINode::UIPopup) {}
    void Refresh() override;
    void OnSysBackkeyClick() override;

private:
    void InitializeComponent() override;
    void OnDispose() override;
    void BuildWheel();
    void UpdateCountdown();

    void OnFreeClick();
    void OnAdVideoResult(bool watched);
    void StartSpin(bool isFree);
    void OnSpinEnd();
    void OnHighlightDone();

    void OnDoubleVideoResult(bool watched);
    void OnMaskClick();
    void Collect(int times);
    void SetCollectable(bool on);
    Routine FinishCollect(float seconds);

    std::vector<Ref<Image>> slotIcons;
    int lastSlotIndex = 0; // the slot under the pointer
    int wheelAngle = 0;    // degrees
};

}
