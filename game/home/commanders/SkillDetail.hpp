#pragma once
#include "framework/ui/UIObject.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/save/CommanderData.hpp"

namespace Proj_vekt::UI::MainMenu {

// The bubble of the commanders' screen that tells what a skill does, in the numbers of the battle, and what its next level
// adds. The nodes belong to the screen.
class SkillDetail {
public:
    explicit SkillDetail(const UIObject& screen) : screen_(screen) {}
    // It points at the cell with this index.
    void Show(const CommanderSkillData& skill, int index);

private:
    void PointAt(int index);
    void SetText(const std::string& node, const std::string& text);
    void ShowValues(const CommanderSkillData& skill);

    const UIObject& screen_;
};

}
