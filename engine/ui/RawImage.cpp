#include "engine/ui/RawImage.hpp"

namespace engine {

void RawImage::SetTexture(Ref<Texture> texture) {
    if (Change(texture_, texture)) MarkVertices();
}

}
