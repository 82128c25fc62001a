#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// A single-use skill; tapping it buys one for diamonds.
class SkillPackItem : public BaseItem {
public:
    // Puts the n-th skill on a shelf, counted from 0.
    void Show(Ref<SceneObject> source, Ref<SceneObject> shelf, int n);
    void RefreshItemNum();

private:
    void SetData(int toolId);
    bool IsSold() const;
    void Buy();

    int toolId = 0, price = 0, unlockLevel = 0;
};

}
