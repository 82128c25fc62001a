#include "framework/ui/effects/TextVerticalGradientTwoColor.hpp"
#include <algorithm>

namespace GameFramework {
namespace {

Pixel Mix(Pixel a, Pixel b, float t) {
    auto channel = [t](std::uint8_t from, std::uint8_t to) { return static_cast<std::uint8_t>(Lerp(from, to, t)); };
    return {channel(a.r, b.r), channel(a.g, b.g), channel(a.b, b.b), channel(a.a, b.a)};
}

}

Pixel TextVerticalGradientTwoColor::ColorAt(float height) const {
    const Pixel top = ToPixel(topColor), bottom = ToPixel(bottomColor);
    if (center == 0) return bottom;
    if (center == 1) return top;
    const Pixel middle = Mix(bottom, top, 0.5f);
    if (height < center) return Mix(bottom, middle, height / center);
    return Mix(middle, top, (height - center) / (1 - center));
}

void TextVerticalGradientTwoColor::ModifyMesh(UIMesh& mesh) {
    if (!Active() || mesh.Count() == 0) return;
    auto [lowest, highest] = std::ranges::minmax(mesh.Vertices(), {}, [](const UIVertex& v) { return v.position.y; });
    const float bottom = lowest.position.y, height = highest.position.y - bottom;
    if (height <= 0) return;
    for (UIVertex& vertex : mesh.Vertices()) vertex.color = ColorAt((vertex.position.y - bottom) / height);
}

}
