#include "engine/render/RenderTexture.hpp"
#include <algorithm>

namespace engine {
namespace {
std::vector<Ref<RenderTexture>>& Free() {
    static auto& textures = *new std::vector<Ref<RenderTexture>>;
    return textures;
}
}

Ref<RenderTexture> RenderTexture::Take(int width, int height) {
    auto found = std::find_if(Free().begin(), Free().end(), [&](const Ref<RenderTexture>& texture) {
        return texture && texture->Width() == width && texture->Height() == height;
    });
    if (found == Free().end()) return new RenderTexture("RenderTexture", width, height);
    Ref<RenderTexture> texture = *found;
    Free().erase(found);
    return texture;
}

void RenderTexture::Release(Ref<RenderTexture> texture) {
    if (texture && std::find(Free().begin(), Free().end(), texture) == Free().end()) Free().push_back(texture);
}

}
