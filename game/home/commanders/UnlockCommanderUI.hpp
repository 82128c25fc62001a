#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct GameItemConfig;

namespace UI::MainMenu {

// Presents a newly unlocked commander, who is already in use, and their skills.
class UnlockCommanderUI : public BaseUI, public ISysBackKeyHandle {
public:
    UnlockCommanderUI() : BaseUI(EUINode::UIAlert, EUIAnim::Customize) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void ShowModel(int commanderId);
    // Counted from 0.
    void ShowUnlockSkill(int index);
    Routine HearMask();
    void CloseWithEffect();
    // The row of the skill's single-use tool, which has its icon and texts.
    const GameItemConfig* SkillRow(int index) const;

    int effect_ = -1;
};

}
}
