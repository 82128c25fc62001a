#pragma once
#include "engine/base/Math.hpp"
#include <GLES3/gl3.h>
#include <vector>

namespace engine {

// The picture of the screen, or of a render texture, in the making. It has smooth edges (several samples for each pixel)
// whatever the window can do, and stays readable after it was shown.
class DeviceScreen {
public:
    ~DeviceScreen() { Drop(); }
    // Takes over a changed size.
    void Start(int width, int height);
    GLuint Framebuffer() const { return framebuffer_; }

    std::size_t MemorySize() const { return bytes_; }

    void CopyToWindow();
    void CopyTo(GLuint texture);
    std::vector<Pixel> ReadPixels();

private:
    void Drop();
    // One colour for each pixel.
    void Resolve();

    int width_ = 0, height_ = 0;
    std::size_t bytes_ = 0;
    GLuint framebuffer_ = 0, color_ = 0, depth_ = 0;
    GLuint resolved_ = 0, resolvedColor_ = 0;
};

}
