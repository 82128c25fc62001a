#include "game/home/shop/offers/FirstChargeUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/shop/store/ProductParts.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr float TextMargin = 74;

// The upper edge stays in place.
void SetHeight(Ref<SceneObject> node, float height) {
    RectTransform& rect = node->transform.Rect();
    rect.SetHeight(height);
    rect.SetAnchoredPosition({0, -height / 2});
}

}

void FirstChargeUI::InitializeComponent() {
    AddCloseClick(Get<Button>("btnBack"), this);
    AddClick(Get<Button>("btnBuy"), this, &FirstChargeUI::GoToStore);
}

void FirstChargeUI::OpenLater() {
    const float textHeight = Get("textContent")->transform.Rect().Size().y;
    SetHeight(Get("imgContent"), textHeight + TextMargin);
    SetHeight(Get("textContent"), textHeight);
    GameControl::I().ShowRenderModel(Constant::CommonData::FirstChargeModelId, {0, 0, 300}, Quat(1, 0, 0, 0), 2000,
                                     "normal_idle", Get("objModelRoot"));
}

void FirstChargeUI::GoToStore() {
    Extension::PlayClick();
    if (Ref<UI::MainMenu::MenuTabUI> tabs = UIControl::I().MenuTabUI()) tabs->OpenShopUICoinPage();
    CloseSelf();
}

}
