#include "engine/render/ShaderSource.hpp"

namespace engine {

const Shader* FindShader(std::string_view name) {
    for (const std::vector<Shader>* shaders : {&PictureShaders, &ModelShaders})
        for (const Shader& shader : *shaders)
            if (shader.name == name) return &shader;
    return nullptr;
}

}
