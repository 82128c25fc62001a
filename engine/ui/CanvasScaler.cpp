#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {

void CanvasScaler::SetReferenceSize(Vec2 size) {
    referenceSize_ = size;
    if (Ref<Canvas> canvas = Get<Canvas>()) canvas->FitToScreen();
}
void CanvasScaler::SetMatch(float match) {
    match_ = match;
    if (Ref<Canvas> canvas = Get<Canvas>()) canvas->FitToScreen();
}

float CanvasScaler::FactorFor(Vec2 screen) const {
    if (!(referenceSize_.x > 0 && referenceSize_.y > 0 && screen.x > 0 && screen.y > 0)) return 1;
    // Mixed logarithmically, so that twice the width and half the height average to 1.
    float width = std::log2(screen.x / referenceSize_.x), height = std::log2(screen.y / referenceSize_.y);
    return std::exp2(Lerp(width, height, match_));
}

}
