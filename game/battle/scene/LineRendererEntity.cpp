#include "game/battle/scene/LineRendererEntity.hpp"
#include "engine/physics/Collider.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {
namespace {

// Above the ground, and the arrows above the road.
constexpr Vec3 Lift{0, 0.02f, 0}, ArrowLift{0, 0.001f, 0};

// Arrows are lighter than their road.
Color ArrowColor(Color road) {
    auto lighter = [](float channel) { return Lerp(channel, 1.0f, 0.55f); };
    return {lighter(road.r), lighter(road.g), lighter(road.b), road.a};
}

void Draw(Ref<LineRenderer> strip, Vec3 from, Vec3 to, Color color) {
    if (!strip) return;
    strip->points = {from, to};
    Ref<Material> look = strip->OwnMaterial();
    look->SetColor("_color", color);
    look->SetTextureScale("_Tex", {Distance(from, to) * ConfigMgr::LineRendererTilingScale, 1});
}

}

void LineRendererEntity::SetUp() {
    ready_ = true;
    auto find = [this](Ref<LineRenderer>& strip, const char* name) {
        if (!strip)
            if (Ref<SceneObject> node = Node().Find(name)) strip = node->Get<LineRenderer>();
        if (!strip) return;
        strip->width = ConfigMgr::LineRendererWide;
        strip->OwnMaterial()->SetFloat("_Vspeed", ConfigMgr::LineRendererMoveSpeed);
    };
    find(renderer_arrow_1, "renderer_arrow_1");
    find(renderer_arrow_2, "renderer_arrow_2");
    find(renderer_bg_1, "renderer_bg_1");
    find(renderer_bg_2, "renderer_bg_2");
}

void LineRendererEntity::SetLine(Vec3 from, Vec3 to, Color first, Color second, bool colliderOn, bool arrowVisible) {
    if (!ready_) SetUp();
    Vec3 a = from + Lift, b = to + Lift;
    Vec3 end = renderer_arrow_2 ? (a + b) / 2 : b;
    auto half = [](Ref<LineRenderer> arrows, Ref<LineRenderer> road, Vec3 from, Vec3 to, Color color) {
        Draw(arrows, from + ArrowLift, to + ArrowLift, ArrowColor(color));
        Draw(road, from, to, color);
    };
    half(renderer_arrow_1, renderer_bg_1, a, end, first);
    half(renderer_arrow_2, renderer_bg_2, b, end, second);
    if (renderer_arrow_1) renderer_arrow_1->SetEnabled(arrowVisible);

    Ref<BoxCollider> box = Get<BoxCollider>();
    if (!box) return;
    box->SetEnabled(colliderOn);
    if (!colliderOn) return;
    Node().transform.SetPosition((a + b) / 2);
    Node().transform.LookAt(b);
    box->size = {0.2f, 0.2f, Distance(a, b)};
}

}
