#include "engine/render/SpriteRenderer.hpp"

namespace engine {

void SpriteRenderer::Draw(DrawList& list) {
    if (!sprite || !sprite->Ready()) return;
    Rect uv = sprite->Uv();
    Vec2 size = sprite->Size() / sprite->pixelsPerUnit;
    Pixel pixel = ToPixel(color);
    std::array<Vertex, 4> corners;
    for (std::size_t i = 0; i < 4; ++i) {
        Vec2 corner{i == 1 || i == 2 ? 1.0f : 0.0f, i < 2 ? 1.0f : 0.0f};
        corners[i] = {.position = Node().transform.ToWorld({(corner - sprite->pivot) * size}),
                      .color = pixel,
                      .uv0 = uv.Min() + corner * uv.Size(),
                      .uv1 = corner};
    }
    list.Add(material, sprite->texture, corners, std::array<std::uint32_t, 6>{0, 1, 2, 2, 3, 0}, OwnOrNone());
}

}
