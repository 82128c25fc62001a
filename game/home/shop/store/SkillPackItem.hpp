#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// A skill for a single use; a tap buys one for diamonds.
class SkillPackItem : public BaseItem {
public:
    void SetData(int toolId);
    void RefreshItemNum();

private:
    void Buy();

    int toolId = 0, price = 0;
};

}
