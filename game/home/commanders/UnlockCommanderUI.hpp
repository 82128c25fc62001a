#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct GameItemConfig;

namespace UI::MainMenu {

// The new commander, who is already the one in use, with his skills.
class UnlockCommanderUI : public BaseUI, public ISysBackKeyHandle {
public:
    UnlockCommanderUI() : BaseUI(EUINode::UIAlert, EUIAnim::Customize) {}

private:
    void InitializeComponent() override;
    void OpenLater() override;
    void ShowModel(int commanderId);
    // From 0.
    void ShowUnlockSkill(int index);
    Routine HearMask();
    void CloseWithEffect();
    // The goods that a use costs tell about the skill.
    const GameItemConfig* SkillRow(int index) const;

    int effect_ = -1;
};

}
}
