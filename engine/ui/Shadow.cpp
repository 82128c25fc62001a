#include "engine/ui/Shadow.hpp"

namespace engine {

void Shadow::ModifyMesh(UIMesh& mesh) {
    if (!Active()) return;
    UIMesh behind = mesh;
    Pixel color = ToPixel(color_);
    for (UIVertex& vertex : behind.Vertices()) {
        vertex.position += distance_;
        // Where the graphic is see-through, so is its shadow.
        vertex.color = {color.r, color.g, color.b, static_cast<std::uint8_t>(color.a * vertex.color.a / 255)};
    }
    behind.Add(mesh);
    mesh = std::move(behind);
}

}
