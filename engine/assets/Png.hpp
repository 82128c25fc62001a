#pragma once
#include "engine/assets/Texture.hpp"

namespace engine {

// A picture as in a texture: rows from the bottom to the top.
struct Picture {
    int width = 0, height = 0;
    std::vector<Pixel> pixels;
};

// The content of a PNG file.
std::string EncodePng(const Picture& picture);
// Raises Error for what is no sound PNG.
Picture DecodePng(std::string_view file);

}
