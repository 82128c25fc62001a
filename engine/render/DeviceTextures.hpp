#pragma once
#include "engine/render/RenderTexture.hpp"
#include <GLES3/gl3.h>
#include <unordered_map>

namespace engine {

// The textures as the graphics device has them: taken over when first drawn and after each Upload, given up once the
// texture is gone.
class DeviceTextures {
public:
    DeviceTextures();
    ~DeviceTextures();

    // White for none.
    GLuint Get(const Texture* texture);
    // The target of drawing into a render texture.
    GLuint GetFramebuffer(const RenderTexture& texture);
    void DropUnused();

private:
    struct Held {
        Ref<const Texture> owner;
        std::uint32_t version = 0;
        int height = 0;
        GLuint texture = 0, framebuffer = 0, depth = 0;
    };
    Held& Find(const Texture& texture);
    static void TakeOver(Held& held, const Texture& texture);
    static void Drop(const Held& held);

    std::unordered_map<std::uint32_t, Held> held_;
    GLuint white_ = 0;
};

}
