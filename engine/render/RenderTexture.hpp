#pragma once
#include "engine/assets/Texture.hpp"

namespace engine {

// A texture that cameras draw into, shown by a raw image or a material. It has transparency and depth, but its pixels
// can't be read.
class RenderTexture : public Texture {
public:
    RenderTexture(std::string name, int width, int height) : Texture(std::move(name), width, height, NoPixels()) {}

    // From a pool; return it with Release once nothing shows it any more.
    static Ref<RenderTexture> Take(int width = 512, int height = 512);
    static void Release(Ref<RenderTexture> texture);
};

}
