#include "engine/ui/RawImage.hpp"

namespace engine {

void RawImage::SetTexture(Ref<Texture> texture) {
    if (Change(texture_, texture)) MarkVertices();
}
void RawImage::SetUvRect(Rect part) {
    if (Change(uvRect_, part)) MarkVertices();
}

}
