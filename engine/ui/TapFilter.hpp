#pragma once
#include "engine/base/Math.hpp"
#include "engine/base/Ref.hpp"

namespace engine {

class Camera;

// Implemented by components that let some touches through: masks, pictures with holes. A graphic catches a touch only
// if all active filters on its node and above it, up to the canvas that draws it, accept the point.
class TapFilter {
public:
    virtual ~TapFilter() = default;
    // `screenPoint` is in pixels; an overlay canvas has no camera.
    virtual bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const = 0;
};

}
