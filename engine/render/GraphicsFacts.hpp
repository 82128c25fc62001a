#pragma once
#include <cstddef>
#include <string>

namespace engine {

// What the graphics device says about itself, for tools; empty while there is none.
struct GraphicsFacts {
    bool exists = false;
    std::string name, vendor, version, extensions;
    int interface = 0; // 30 is OpenGL ES 3.0
    int maxTextureSize = 0, maxCubemapSize = 0, renderTargets = 0, uniformAlignment = 0;
    std::size_t memory = 0; // bytes that we hold there

    bool Has(const std::string& extension) const { return extensions.find(extension + " ") != std::string::npos; }
};
GraphicsFacts ReadGraphicsFacts();

}
