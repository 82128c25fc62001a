#include "framework/ui/parts/UIPolygonImage.hpp"
#include "engine/render/Camera.hpp"

namespace GameFramework {

bool UIPolygonImage::TakesTap(Vec2 screenPoint, Ref<Camera> camera) const {
    // On an overlay canvas, world units are pixels of the screen.
    const Vec2 point = camera ? camera->ScreenToWorld(screenPoint).XY() : screenPoint;
    Ref<PolygonCollider> outline = Get<PolygonCollider>();
    return outline && outline->Contains(point);
}

}
