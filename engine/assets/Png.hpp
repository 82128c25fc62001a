#pragma once
#include "engine/assets/Texture.hpp"

namespace engine {

// A picture as in a texture: rows from the bottom to the top.
struct Picture {
    int width = 0, height = 0;
    std::vector<Pixel> pixels;

    Pixel& At(int x, int y) { return pixels[IndexOf(x, y)]; }
    const Pixel& At(int x, int y) const { return pixels[IndexOf(x, y)]; }
    bool Contains(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }

private:
    std::size_t IndexOf(int x, int y) const {
        return static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x);
    }
};

// The content of a PNG file.
std::string EncodePng(const Picture& picture);
// Throws Error if the file isn't a valid PNG.
Picture DecodePng(std::string_view file);

}
