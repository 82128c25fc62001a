#include "game/battle/guide/GuideMaskUI.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ui/parts/GuideMask.hpp"
#include "game/base/GameModule.hpp"

namespace Proj_vekt::UI::MainMenu {

void GuideMaskUI::InitializeLater() {
    SetHoleRect(GetArg<Ref<Object>>(0).As<SceneObject>(), 0);
    EachFrame({this, &GuideMaskUI::FollowTarget});
}

// The target moves when the display changes its size.
void GuideMaskUI::FollowTarget() {
    const Vec2 view = rectTransform().Size();
    if (std::exchange(view_, view) != view && target_) SetHoleRect(target_, mode_);
}

void GuideMaskUI::SetHoleRect(Ref<SceneObject> target, int mode) {
    constexpr float TipHeight = 400; // above the hole
    target_ = target;
    mode_ = mode;
    engine::Transform& hole = Get("hole")->transform;
    hole.SetPosition(target->transform.Position());
    hole.Rect().SetSize(target->transform.Rect().Size());
    if (mode == 1) hole.SetLocalPosition({0, hole.LocalPosition().y, hole.LocalPosition().z});
    Get("trans_tip")->transform.SetLocalPosition({0, hole.LocalPosition().y + TipHeight, 0});
    Get<GuideMask>("img_mask")->SetTarget(target);
    Get<Text>("txt_tip")->SetText(
        GameModule::Lang().Get("upgrade/2" + std::to_string(mode == 0 || mode == 1 ? mode : 2)));
}

}
