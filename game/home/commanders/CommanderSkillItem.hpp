#pragma once
#include "engine/base/Event.hpp"
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/save/CommanderData.hpp"

namespace Proj_vekt::UI::MainMenu {

// One of the three skills of the selected commander.
class CommanderSkillItem : public BaseItem {
public:
    int SkillIndex = -1;
    Event<void()> Clicked;

    void SetData(const CommanderSkillData& skill);
    const CommanderSkillData& SkillData() const { return skill_; }
    // Shows the skill's level, or the game level that unlocks it.
    void RefreshData();

    void Selected();
    void UnSelected();

private:
    void InitializeComponent() override;
    void OnClick();

    CommanderSkillData skill_;
};

}
