#include "game/battle/field/lines/WayLineCircle.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/ui/Canvas.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LineRendererEntity.hpp"

namespace Proj_vekt {

constexpr Color Red{1, 0, 0, 1};
constexpr Vec3 AboveGround(0, 0.02f, 0);

void WayLineCircle::SetRing(Ref<SceneObject> ring) {
    go_circle = ring;
    if (!ring) return;
    if (Ref<Canvas> canvas = ring->Get<Canvas>()) canvas->camera = GameControl::I().GameCamera;
    ring->SetActive(false);
}

void WayLineCircle::DrawParaLine(Vec3 start, Vec3 end, Color colour, bool valid, Ref<SceneObject> targetObj) {
    float scale = ringScale;
    if (valid && targetObj) {
        end = targetObj->transform.Position();
        scale *= targetObj->transform.LocalScale().x;
        if (LevelControl::I().IsBossLv && targetObj->Tag() == Constant::Tags::Tag2) scale *= 1.3f;
    }
    if (!line_) line_ = WayLineControl::I().GetLineObj(false);
    if (line_) {
        line_->SetActive(true);
        Color shown = valid ? colour : Red;
        line_->GetOrAdd<LineRendererEntity>()->SetLine(start, end, shown, shown, false, false);
    }
    if (!go_circle) return;
    go_circle->SetActive(true);
    go_circle->transform.SetPosition(end + AboveGround);
    go_circle->transform.SetLocalScale(Vec3(scale));
    if (Ref<Renderer> ring = go_circle->GetInTree<Renderer>())
        ring->Own().SetColor("_TintColor", valid ? ringColor : Red);
}

void WayLineCircle::Clear() {
    if (go_circle) go_circle->SetActive(false);
    if (line_) line_->SetActive(false);
    line_ = nullptr; // others may take it from the pool
}

}
