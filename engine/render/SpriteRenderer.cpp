#include "engine/render/SpriteRenderer.hpp"

namespace engine {

void SpriteRenderer::Draw(DrawList& list) {
    if (!sprite || !sprite->Ready()) return;
    Vec2 page{static_cast<float>(sprite->texture->Width()), static_cast<float>(sprite->texture->Height())};
    Vec2 size = sprite->Size() / sprite->pixelsPerUnit;
    Pixel pixel = ToPixel(color);
    std::array<Vertex, 4> corners;
    for (std::size_t i = 0; i < 4; ++i) {
        Vec2 corner{i == 1 || i == 2 ? 1.0f : 0.0f, i < 2 ? 1.0f : 0.0f};
        Vec2 texel = sprite->textureRect.Min() + corner * sprite->Size();
        corners[i] = {.position = Node().transform.ToWorld({(corner - sprite->pivot) * size}),
                      .color = pixel,
                      .uv0 = {texel.x / page.x, texel.y / page.y},
                      .uv1 = corner};
    }
    list.Add(material, sprite->texture, corners, std::array<std::uint32_t, 6>{0, 1, 2, 2, 3, 0});
}

}
