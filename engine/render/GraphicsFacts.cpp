#include "engine/render/GraphicsFacts.hpp"
#include "engine/render/Device.hpp"
#include "engine/render/Screen.hpp"

namespace engine {
namespace {

std::string DriverText(GLenum name) {
    const GLubyte* text = glGetString(name);
    return text ? reinterpret_cast<const char*>(text) : "";
}

int Number(GLenum name) {
    GLint number = 0;
    glGetIntegerv(name, &number);
    return number;
}

}

GraphicsFacts ReadGraphicsFacts() {
    const Device* device = TheScreen().GetDevice();
    if (!device) return {};
    return {.exists = true,
            .name = DriverText(GL_RENDERER),
            .vendor = DriverText(GL_VENDOR),
            .version = DriverText(GL_VERSION),
            .extensions = DriverText(GL_EXTENSIONS) + " ",
            .interface = Number(GL_MAJOR_VERSION) * 10 + Number(GL_MINOR_VERSION),
            .maxTextureSize = Number(GL_MAX_TEXTURE_SIZE),
            .maxCubemapSize = Number(GL_MAX_CUBE_MAP_TEXTURE_SIZE),
            .renderTargets = Number(GL_MAX_DRAW_BUFFERS),
            .uniformAlignment = Number(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT),
            .memory = device->MemorySize()};
}

}
