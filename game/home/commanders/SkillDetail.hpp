#pragma once
#include "framework/ui/UIObject.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/save/CommanderData.hpp"

namespace Proj_vekt::UI::MainMenu {

// The bubble on the commanders' page that explains a skill, with its actual values in battle and what the next level
// adds. The screen owns the nodes.
class SkillDetail {
public:
    explicit SkillDetail(const UIObject& screen) : screen_(screen) {}
    // The bubble points at the cell with this index.
    void Show(const CommanderSkillData& skill, int index);

private:
    void PointAt(int index);
    void SetText(const std::string& node, const std::string& text);
    void ShowValues(const CommanderSkillData& skill);

    const UIObject& screen_;
};

}
