#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shows how full the piggy bank is. Videos fill it too. Once it is full, the player can buy it.
class PiggyBankUI : public BaseUI, public ISysBackKeyHandle {
public:
    PiggyBankUI() : BaseUI(EUINode::UIPopup, EUIAnim::FadeIn) {}
    void Refresh() override;

private:
    void InitializeComponent() override;
    void CloseBefore() override;
    void OnVideo(bool watched);
    void Buy();
    void Exit();
};

}
