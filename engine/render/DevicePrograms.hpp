#pragma once
#include "engine/render/Material.hpp"
#include <GLES3/gl3.h>
#include <memory>
#include <unordered_map>

namespace engine {

// The shaders as programs of the graphics device, built on first use.
class DevicePrograms {
public:
    struct Uniform {
        std::string name;
        GLint location;
        GLenum type;
    };
    struct Program {
        GLuint id = 0;
        GLint world = -1, viewProjection = -1, clip = -1, time = -1, glyphs = -1, marks = -1;
        // The material's values that the shader reads.
        std::vector<Uniform> values;
    };

    ~DevicePrograms();
    const Program& Get(const Shader& shader);

private:
    std::unordered_map<const Shader*, Program> programs_;
};

}
