#pragma once
#include "framework/ui/BaseUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// What a hero offers: skill, figure and tower, and how to unlock them.
class HeroUnlockUI : public BaseUI {
    void InitializeComponent() override { AddClick(Get<Button>("btnClose"), this, &HeroUnlockUI::CloseSelf); }
};

}
