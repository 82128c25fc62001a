#include "engine/render/DeviceTextures.hpp"

namespace engine {
namespace {

GLuint NewTexture() {
    GLuint id = 0;
    glGenTextures(1, &id);
    glBindTexture(GL_TEXTURE_2D, id);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    return id;
}

// Colours multiplied by their opacity, so that smooth scaling mixes no colour of invisible pixels into the edges.
std::vector<Pixel> Multiplied(std::span<const Pixel> pixels) {
    std::vector<Pixel> result(pixels.size());
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        Pixel p = pixels[i];
        auto by = [&](std::uint8_t value) { return static_cast<std::uint8_t>((value * p.a + 127) / 255); };
        result[i] = {by(p.r), by(p.g), by(p.b), p.a};
    }
    return result;
}

}

DeviceTextures::DeviceTextures() {
    white_ = NewTexture();
    const Pixel pixel{255, 255, 255, 255};
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
}

DeviceTextures::~DeviceTextures() {
    for (auto& [number, held] : held_) Drop(held);
    glDeleteTextures(1, &white_);
}

void DeviceTextures::Drop(const Held& held) {
    glDeleteTextures(1, &held.texture);
    glDeleteFramebuffers(1, &held.framebuffer);
    glDeleteRenderbuffers(1, &held.depth);
}

void DeviceTextures::DropUnused() {
    std::erase_if(held_, [](auto& each) {
        if (each.second.owner) return false;
        Drop(each.second);
        return true;
    });
}

DeviceTextures::Held& DeviceTextures::Find(const Texture& texture) {
    Held& held = held_[texture.Number()];
    if (held.owner.Get() == &texture) return held;
    Drop(held);
    held = {&texture};
    held.texture = NewTexture();
    return held;
}

GLuint DeviceTextures::Get(const Texture* texture) {
    if (!texture) return white_;
    Held& held = Find(*texture);
    if (held.version == texture->Version()) return held.texture;
    held.version = texture->Version();
    glBindTexture(GL_TEXTURE_2D, held.texture);
    if (texture->holdsGlyphs) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture->Width(), texture->Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     texture->Pixels().data());
        return held.texture;
    }
    // A render texture has none, only space for them.
    std::vector<Pixel> pixels = Multiplied(texture->Pixels());
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture->Width(), texture->Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 pixels.empty() ? nullptr : pixels.data());
    if (!pixels.empty()) {
        glGenerateMipmap(GL_TEXTURE_2D);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    }
    return held.texture;
}

GLuint DeviceTextures::GetFramebuffer(const RenderTexture& texture) {
    GLuint color = Get(&texture);
    Held& held = Find(texture);
    if (held.framebuffer) return held.framebuffer;
    glGenRenderbuffers(1, &held.depth);
    glBindRenderbuffer(GL_RENDERBUFFER, held.depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, texture.Width(), texture.Height());
    glGenFramebuffers(1, &held.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, held.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, color, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, held.depth);
    return held.framebuffer;
}

}
