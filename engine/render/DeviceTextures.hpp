#pragma once
#include "engine/render/DeviceCache.hpp"
#include "engine/render/DeviceScreen.hpp"
#include "engine/render/RenderTexture.hpp"

namespace engine {

// The textures on the graphics device: copied there when they are first drawn and after each Upload, dropped once the
// texture is gone.
class DeviceTextures {
public:
    DeviceTextures();

    // White for none.
    GLuint Get(const Texture* texture);
    // What is drawn here appears in the render texture after Finish.
    GLuint GetFramebuffer(const RenderTexture& texture);
    void Finish(const RenderTexture& texture);
    void DropUnused() { held_.DropUnused(); }
    std::size_t MemorySize() const { return held_.MemorySize(); }

private:
    struct Held {
        Held();
        ~Held();
        std::uint32_t version = 0;
        int height = 0;
        std::size_t bytes = 0;
        GLuint texture = 0;
        DeviceScreen drawing;
    };
    static void TakeOver(Held& held, const Texture& texture);

    DeviceCache<Held> held_;
    Held white_;
};

}
