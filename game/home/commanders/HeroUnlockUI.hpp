#pragma once
#include "framework/ui/BaseUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// What a hero brings: his skill, himself and his tower, and what unlocks him.
class HeroUnlockUI : public BaseUI {
    void InitializeComponent() override { AddClick(Get<Button>("btnClose"), this, &HeroUnlockUI::CloseSelf); }
};

}
