#include "engine/ui/Mask.hpp"
#include "engine/ui/RectQueries.hpp"

namespace engine {

bool Mask::TakesTap(Vec2 screenPoint, Ref<Camera> camera) const {
    return ContainsScreenPoint(Node(), screenPoint, camera);
}

}
