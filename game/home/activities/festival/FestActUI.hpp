#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::ActivityMenu {

// The festival's presents and skins; before it begins, what is to come.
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
