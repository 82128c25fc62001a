#include "game/home/tasks/LivenessPreviewItem.hpp"
#include "engine/ui/RectQueries.hpp"
#include "framework/core/InputManager.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"

namespace Proj_vekt::UI::MainMenu {

void LivenessPreviewItem::InitializeComponent() {
    nameWidth_ = Get("text_name")->transform.Rect().Rectangle().width;
    AddClick(Get<Button>("img_touch"), {this, [this] {
                                            if (onClick) onClick(*this);
                                        }});
    SetVisible(false);
}

void LivenessPreviewItem::Show(int goodsId, int count, Vec3 place) {
    const GameItemConfig* goods = GameModule::Config().dicGameItem.Find(goodsId);
    if (!goods) return;
    sceneObject->SetActive(true);
    SetVisible(true);
    transform().SetPosition(place);
    SetSprite(Get<Image>("img_Icon"), goods->itemIcon, goods->atlasName);
    Get<Text>("text_name")->SetText(goods->name.Value());
    Get<Text>("text_count")->SetText(Format("x{0}", count));
    StartRoutine(FitToName());
}

Routine LivenessPreviewItem::FitToName() {
    co_await EndOfFrame();
    const float width = Get("text_name")->transform.Rect().Rectangle().width, more = width - nameWidth_;
    if (more <= 0) co_return;
    nameWidth_ = width;
    for (const char* half : {"img_bgLeft", "img_bgRight"}) {
        RectTransform& rect = Get(half)->transform.Rect();
        rect.SetWidth(rect.Rectangle().width + more / 2);
    }
    rectTransform().SetWidth(rectTransform().Rectangle().width + more);
}

void LivenessPreviewItem::VisibleBefore(bool visible) {
    InputManager::RemoveTouchBeginListener({this, &LivenessPreviewItem::HideOnOutsideSelect});
    if (visible) InputManager::AddTouchBeginListener({this, &LivenessPreviewItem::HideOnOutsideSelect});
}

void LivenessPreviewItem::HideOnOutsideSelect(float x, float y) {
    if (!ContainsScreenPoint(*Get("img_touch"), {x, y}, GameModule::UI().UICamera)) SetVisible(false);
}

}
