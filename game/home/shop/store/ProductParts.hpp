#pragma once
#include "engine/ui/Button.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

// What the store's shelves and the offers have in common.
namespace Proj_vekt::UI::MainMenu {

// Adds a copy of the slot to the parent, with the picture of the goods and this text.
void AddGoodsSlot(Ref<SceneObject> slot, Ref<SceneObject> parent, int goodsId, const std::string& text);
// The button then buys the product with this name in the host's store.
void AddBuyClick(Ref<Button> button, const std::string& storeKey);
void AddCloseClick(Ref<Button> button, Ref<BaseUI> screen);

}
