#include "engine/render/DeviceTextures.hpp"

namespace engine {

DeviceTextures::Held::Held() {
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
}

DeviceTextures::Held::~Held() { glDeleteTextures(1, &texture); }

DeviceTextures::DeviceTextures() {
    const Pixel pixel{255, 255, 255, 255};
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
}

GLuint DeviceTextures::Get(const Texture* texture) {
    if (!texture) return white_.texture;
    Held& held = held_.Get(*texture);
    if (held.version != texture->Version()) TakeOver(held, *texture);
    return held.texture;
}

void DeviceTextures::TakeOver(Held& held, const Texture& texture) {
    int width = texture.Width(), height = texture.Height();
    glBindTexture(GL_TEXTURE_2D, held.texture);
    if (held.height != height)
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    held.bytes = sizeof(Pixel) * static_cast<std::size_t>(width) * static_cast<std::size_t>(height);
    bool all = std::exchange(held.height, height) != height;
    std::uint32_t known = std::exchange(held.version, texture.Version());
    const std::span<const Pixel> pixels = texture.Pixels();
    if (pixels.empty()) return; // drawn into by cameras

    for (int row = 0; row < height; row += Texture::BandHeight) {
        if (!all && texture.BandVersions()[static_cast<std::size_t>(row / Texture::BandHeight)] <= known) continue;
        int rows = std::min(Texture::BandHeight, height - row);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, row, width, rows, GL_RGBA, GL_UNSIGNED_BYTE,
                        &pixels[static_cast<std::size_t>(row) * static_cast<std::size_t>(width)]);
    }
    texture.GiveUpPixels();
    if (texture.holdsGlyphs) return;
    glGenerateMipmap(GL_TEXTURE_2D);
    held.bytes += held.bytes / 3;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
}

GLuint DeviceTextures::GetFramebuffer(const RenderTexture& texture) {
    Get(&texture);
    Held& held = held_.Get(texture);
    if (!held.drawing.Framebuffer()) {
        held.drawing.Start(texture.Width(), texture.Height());
        held.bytes += held.drawing.MemorySize();
    }
    return held.drawing.Framebuffer();
}

void DeviceTextures::Finish(const RenderTexture& texture) {
    Held& held = held_.Get(texture);
    held.drawing.CopyTo(held.texture);
}

}
