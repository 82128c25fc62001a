#pragma once
#include "engine/base/Math.hpp"
#include "engine/base/Ref.hpp"

namespace engine {

class Camera;

// Implemented by components that let some touches through: masks, pictures with holes. A graphic catches a touch when all
// active filters on its node and above it, up to its canvas, take the point.
class TapFilter {
public:
    virtual ~TapFilter() = default;
    // In pixels of the screen; without a camera for an overlay canvas.
    virtual bool TakesTap(Vec2 screenPoint, Ref<Camera> camera) const = 0;
};

}
