#pragma once
#include "engine/render/Shader.hpp"
#include <string>
#include <vector>

// What the device builds its programs from.
namespace engine {

extern const std::string_view PictureVertexCode, PictureFragmentStart, PictureFragmentEnd;
extern const std::string_view ModelVertexCode, ModelFragmentStart, ModelFragmentEnd;
extern const std::vector<Shader> PictureShaders, ModelShaders;

}
