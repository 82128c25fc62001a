#pragma once
#include "engine/base/Math.hpp"
#include <GLES3/gl3.h>
#include <vector>

namespace engine {

// The picture of the screen or of a render texture while it is being drawn. Its edges are smooth, thanks to several
// samples per pixel.
//
// If the window itself has such samples, its picture is drawn in place, and a phone never writes the samples to its
// memory. Otherwise the picture is drawn separately and copied when it is complete.
class DeviceScreen {
public:
    static constexpr int Samples = 4;

    explicit DeviceScreen(bool inWindow = false) : inWindow_(inWindow) {}
    ~DeviceScreen() { Drop(); }
    // Adapts to a changed size.
    void Start(int width, int height);
    GLuint Framebuffer() const { return framebuffer_; }

    std::size_t MemorySize() const { return bytes_; }

    // Call this when the picture is complete.
    void PassToWindow();
    void CopyTo(GLuint texture);
    // Call this before the window shows the picture.
    std::vector<Pixel> ReadPixels();

private:
    void Drop();
    // Merges the samples into one colour per pixel.
    void Resolve();

    const bool inWindow_;
    int width_ = 0, height_ = 0;
    std::size_t bytes_ = 0;
    GLuint framebuffer_ = 0, color_ = 0, depth_ = 0;
    GLuint resolved_ = 0, resolvedColor_ = 0;
};

}
