#pragma once
#include "engine/ui/Button.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

// What the shelves of the store and the offers have in common.
namespace Proj_vekt::UI::MainMenu {

// A copy of the slot below the parent, with the picture of the goods and this text.
void AddGoodsSlot(Ref<SceneObject> slot, Ref<SceneObject> parent, int goodsId, const std::string& text);
// Asks the host's shop for the product of this name.
void AddBuyClick(Ref<Button> button, const std::string& storeKey);
void AddCloseClick(Ref<Button> button, Ref<BaseUI> screen);

}
