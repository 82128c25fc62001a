#include "engine/ui/RectMask.hpp"
#include "engine/ui/RectQueries.hpp"

namespace engine {

bool RectMask::TakesTap(Vec2 screenPoint, Ref<Camera> camera) const {
    return ContainsScreenPoint(Node(), screenPoint, camera);
}

}
