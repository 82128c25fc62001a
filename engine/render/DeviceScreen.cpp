#include "engine/render/DeviceScreen.hpp"
#include <algorithm>

namespace engine {
namespace {

GLuint MakeStorage(GLenum format, int samples, int width, int height) {
    GLuint id = 0;
    glGenRenderbuffers(1, &id);
    glBindRenderbuffer(GL_RENDERBUFFER, id);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
    return id;
}

GLuint MakeFramebuffer(GLuint color, GLuint depth) {
    GLuint id = 0;
    glGenFramebuffers(1, &id);
    glBindFramebuffer(GL_FRAMEBUFFER, id);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, color);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depth);
    return id;
}

}

void DeviceScreen::Drop() {
    for (GLuint* framebuffer : {&framebuffer_, &resolved_}) glDeleteFramebuffers(1, framebuffer);
    for (GLuint* storage : {&color_, &depth_, &resolvedColor_}) glDeleteRenderbuffers(1, storage);
    framebuffer_ = resolved_ = color_ = depth_ = resolvedColor_ = 0;
    bytes_ = 0;
}

void DeviceScreen::Start(int width, int height) {
    if (width == width_ && height == height_) return;
    Drop();
    width_ = width;
    height_ = height;
    if (inWindow_) return;
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    const int samples = std::min(most, Samples);
    color_ = MakeStorage(GL_RGBA8, samples, width, height);
    depth_ = MakeStorage(GL_DEPTH24_STENCIL8, samples, width, height);
    framebuffer_ = MakeFramebuffer(color_, depth_);
    // Colour and depth for each sample.
    bytes_ = static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * static_cast<std::size_t>(samples * 8);
}

void DeviceScreen::Resolve() {
    if (!resolved_) {
        // The device only merges samples into the same format, and a window may have no alpha.
        GLint alphaBits = 0;
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
        glGetIntegerv(GL_ALPHA_BITS, &alphaBits);
        resolvedColor_ = MakeStorage(alphaBits > 0 ? GL_RGBA8 : GL_RGB8, 0, width_, height_);
        resolved_ = MakeFramebuffer(resolvedColor_, 0);
        bytes_ += static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_) * 4;
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer_);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, resolved_);
    glColorMask(true, true, true, true);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, resolved_);
}

void DeviceScreen::PassToWindow() {
    if (inWindow_) {
        constexpr GLenum unneeded[] = {GL_DEPTH, GL_STENCIL};
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        return glInvalidateFramebuffer(GL_FRAMEBUFFER, 2, unneeded);
    }
    Resolve();
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void DeviceScreen::CopyTo(GLuint texture) {
    Resolve();
    glBindTexture(GL_TEXTURE_2D, texture);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, width_, height_);
}

std::vector<Pixel> DeviceScreen::ReadPixels() {
    std::vector<Pixel> pixels(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_));
    if (pixels.empty()) return pixels;
    Resolve();
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
}

}
