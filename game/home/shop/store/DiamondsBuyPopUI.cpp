#include "game/home/shop/store/DiamondsBuyPopUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/level/LevelControl.hpp"
#include <algorithm>

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr Vec2 CellSize{300, 456};

}

void DiamondsBuyPopUI::InitializeComponent() {
    hideCallback = GetArg<Action>();
    AddClick(Get<Button>("btnClose"), this, &DiamondsBuyPopUI::Hide);
    std::vector<const GameProductConfig*> products;
    for (const auto& [id, product] : GameModule::Config().dicGameProduct)
        if (product.isActive == 1 && product.storeType == GameProductConfig::JewelPack) products.push_back(&product);
    std::ranges::sort(products, {}, &GameProductConfig::orderId);
    for (const GameProductConfig* product : products) {
        Own<JewelPackItem> pack = packs[product->id] = Make<JewelPackItem>();
        pack->Instantiate(Get("JewelPackItem"), Get("tfmContent"));
        pack->sceneObject->Child(0)->transform.Rect().SetSize(CellSize);
        pack->sceneObject->SetActive(true);
        pack->SetData(*product);
    }
}

void DiamondsBuyPopUI::Refresh() {
    for (const auto& [id, pack] : packs) pack->RefreshExtraStatus();
}

Vec3 DiamondsBuyPopUI::GetItemPos(int productId) const {
    auto pack = packs.find(productId);
    return pack == packs.end() ? Vec3() : pack->second->FlyEffectStartPos();
}

void DiamondsBuyPopUI::VisibleBefore(bool visible) {
    BaseUI::VisibleBefore(visible);
    if (!visible && hideCallback) hideCallback();
}

void DiamondsBuyPopUI::Hide() {
    SetVisible(false);
    // The battle may have ended in the meantime.
    using State = Constant::PlayStateEnum;
    const State state = LevelControl::I().CurPlayState;
    if (state == State::Pause || state == State::Running) LevelControl::I().SetPlaySate(State::Running, false);
}

}
