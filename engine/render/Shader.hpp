#pragma once
#include <string_view>

namespace engine {

enum class Blending { None, Alpha, Add, Multiply };

// What a material computes for each pixel. The shaders are written in PictureShaders.cpp and ModelShaders.cpp: each is
// one function in the graphics device's language; what it can use stands at the top of these files.
struct Shader {
    std::string_view name;
    // vec4 Shade(): the pixel's colour, already multiplied by its opacity.
    std::string_view code;
    Blending blending = Blending::Alpha;
    // For models (Mesh), else for pictures (Vertex).
    bool models = false;
    // Among blended things of one sorting layer and order, the lower comes first. Solid ones come before all of them.
    int queue = 3000;
    // Reads none of the material's values, so pictures of different materials can become one draw call.
    bool plain = false;
};

// Null when there is none of this name.
const Shader* FindShader(std::string_view name);

}
