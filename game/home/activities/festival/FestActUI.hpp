#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// The festival's daily gifts and skins. Before it begins, a preview of them.
class FestActUI : public BaseUI, public ISysBackKeyHandle {
public:
    FestActUI() : BaseUI(EUINode::UIAlert, EUIAnim::FadeIn) {}
    std::string UIPath() const override { return "ActivityMenu/SummerUI"; }
    void OnSysBackkeyClick() override { OnCloseClick(); }

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void OnDispose() override;

    void OnNewDay(const Values& args);
    void RefreshDayList();
    void RefreshClaimState();
    void ClaimToday(int multiplier);
    void OnClaimDoubleResult(bool watched);
    void OnCloseClick();
    void OnMoreSkinClick();
    void PlaySpecialLevel(int index);
};

}
