#include "game/home/shop/store/ProductParts.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/shop/IapControl.hpp"

namespace Proj_vekt::UI::MainMenu {

void AddGoodsSlot(Ref<SceneObject> slot, Ref<SceneObject> parent, int goodsId, const std::string& text) {
    Ref<SceneObject> copy = Instantiate(slot, parent);
    copy->SetActive(true);
    copy->GetInTree<Text>()->SetText(text);
    const GameItemConfig* item = GameModule::Config().dicGameItem.Find(goodsId);
    if (item) SetSprite(copy->GetAllInTree<Image>().back(), item->itemIcon, item->atlasName);
}

void AddBuyClick(Ref<Button> button, const std::string& storeKey) {
    AddClick(button, [storeKey] {
        Extension::PlayClick();
        if (!storeKey.empty()) Iap::IapControl::I().RequestBuyProduct(storeKey);
    });
}

void AddCloseClick(Ref<Button> button, Ref<BaseUI> screen) {
    AddClick(button, [screen] {
        Extension::PlayClick();
        screen->CloseSelf();
    });
}

}
