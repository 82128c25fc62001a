#pragma once
#include <string_view>

namespace engine {

enum class Blending { None, Alpha, Add, Multiply };

// What a material computes for each pixel. The shaders are in PictureShaders.cpp and ModelShaders.cpp. Each is one
// function in the graphics device's language; the top of these files lists what it can use.
struct Shader {
    std::string_view name;
    // vec4 Shade(): the pixel's colour, already multiplied by its opacity.
    std::string_view code;
    Blending blending = Blending::Alpha;
    // For models (Mesh), else for pictures (Vertex).
    bool models = false;
    // Among blended things with the same sorting layer and order, lower ones are drawn first. Solid things are drawn
    // before all of them.
    int queue = 3000;
    // Reads none of the material's values, so pictures of different materials can become one draw call.
    bool plain = false;
};

// Null if there is none with this name.
const Shader* FindShader(std::string_view name);

}
