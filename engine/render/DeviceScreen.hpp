#pragma once
#include "engine/base/Math.hpp"
#include <GLES3/gl3.h>
#include <vector>

namespace engine {

// The picture of the screen, or of a render texture, in the making. It has smooth edges: several samples for each pixel.
//
// The window's own picture is drawn in place where the window has such samples; a phone then never writes them to its
// memory. Otherwise the picture stands apart and is copied when it is complete.
class DeviceScreen {
public:
    static constexpr int Samples = 4;

    explicit DeviceScreen(bool inWindow = false) : inWindow_(inWindow) {}
    ~DeviceScreen() { Drop(); }
    // Takes over a changed size.
    void Start(int width, int height);
    GLuint Framebuffer() const { return framebuffer_; }

    std::size_t MemorySize() const { return bytes_; }

    // The picture is complete.
    void PassToWindow();
    void CopyTo(GLuint texture);
    // Before the window shows it.
    std::vector<Pixel> ReadPixels();

private:
    void Drop();
    // One colour for each pixel.
    void Resolve();

    const bool inWindow_;
    int width_ = 0, height_ = 0;
    std::size_t bytes_ = 0;
    GLuint framebuffer_ = 0, color_ = 0, depth_ = 0;
    GLuint resolved_ = 0, resolvedColor_ = 0;
};

}
