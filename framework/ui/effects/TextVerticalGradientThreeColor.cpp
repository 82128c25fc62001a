#include "framework/ui/effects/TextVerticalGradientThreeColor.hpp"

namespace GameFramework {
namespace {

// A point between two corners at this height, straight below the upper one. Both have the same letter weight (uv3).
UIVertex Between(const UIVertex& bottom, const UIVertex& top, float height, Pixel color) {
    UIVertex vertex;
    vertex.position = Vec3(top.position.x, Lerp(bottom.position.y, top.position.y, height));
    vertex.uv0 = Lerp(bottom.uv0, top.uv0, height);
    vertex.uv3 = top.uv3;
    vertex.color = color;
    return vertex;
}

}

Pixel TextVerticalGradientThreeColor::Multiply(Pixel first, Pixel second) {
    auto channel = [](int a, int b) { return static_cast<std::uint8_t>(a * b / 256); };
    return {channel(first.r, second.r), channel(first.g, second.g), channel(first.b, second.b),
            channel(first.a, second.a)};
}

void TextVerticalGradientThreeColor::ModifyMesh(UIMesh& mesh) {
    constexpr std::size_t Letter = 6; // top left, top right, bottom right, bottom right, bottom left, top left
    std::vector<UIVertex> letters = mesh.Stream();
    if (!Active() || letters.size() % Letter != 0) return;

    const Pixel top = ToPixel(colorTop), bottom = ToPixel(colorBottom);
    const struct {
        float height;
        Pixel color;
    } cuts[] = {
        {0.85f, top}, {0.5f, ToPixel(colorCenterTop)}, {0.3f, ToPixel(colorCenter)}, {0.1f, ToPixel(colorBottomTop)}};
    auto tint = [this](UIVertex corner, Pixel color) {
        corner.color = MultiplyTextColor ? Multiply(corner.color, color) : color;
        return corner;
    };

    std::vector<UIVertex> stream;
    stream.reserve(letters.size() * 5);
    for (std::size_t k = 0; k < letters.size(); k += Letter) {
        UIVertex left = tint(letters[k], top), right = tint(letters[k + 1], top);
        const UIVertex bottomRight = tint(letters[k + 3], bottom), bottomLeft = tint(letters[k + 4], bottom);
        const UIVertex topLeft = left, topRight = right;
        auto band = [&](const UIVertex& lowerLeft, const UIVertex& lowerRight) {
            stream.insert(stream.end(), {left, right, lowerRight, lowerRight, lowerLeft, left});
            left = lowerLeft;
            right = lowerRight;
        };
        for (const auto& cut : cuts)
            band(Between(bottomLeft, topLeft, cut.height, cut.color),
                 Between(bottomRight, topRight, cut.height, cut.color));
        band(bottomLeft, bottomRight);
    }
    mesh.SetStream(stream);
}

}
