#pragma once
#include "engine/assets/Texture.hpp"

namespace engine {

// A texture that cameras draw into; a raw image or a material shows it. It has transparency and depth, but no readable
// pixels.
class RenderTexture : public Texture {
public:
    RenderTexture(std::string name, int width, int height) : Texture(std::move(name), width, height, NoPixels()) {}

    // From a pool; give it back with Release when nobody shows it any more.
    static Ref<RenderTexture> Take(int width = 512, int height = 512);
    static void Release(Ref<RenderTexture> texture);
};

}
