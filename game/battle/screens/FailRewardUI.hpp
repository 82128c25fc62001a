#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// Shown before the next try after a defeat: offers two tools for one of the commander's skills in return for a video.
// However it is closed, the level then starts.
class FailRewardUI : public BaseUI, public ISysBackKeyHandle {
public:
    FailRewardUI() : BaseUI(EUINode::UITip, EUIAnim::FadeIn) {}
    void OnSysBackkeyClick() override { CloseAndContinue(); }

private:
    void InitializeLater() override;
    void SetFailReward();
    void SetFialRewardBtn();
    void OnVideoResult(bool watched);
    void CloseAndContinue();

    int rewardTool = 0;    // the goods
    int rewardSkillNo = 0; // of all commanders' skills
};

}
