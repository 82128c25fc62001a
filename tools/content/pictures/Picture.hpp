#pragma once
#include "engine/base/Math.hpp"
#include <vector>

namespace content {

// Pixels from left to right, rows from top to bottom.
struct Picture {
    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(std::size_t(width) * std::size_t(height)) {}

    int width = 0, height = 0;
    std::vector<engine::Pixel> pixels;

    engine::Pixel& At(int x, int y) { return pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)]; }
    engine::Pixel At(int x, int y) const { return pixels[std::size_t(y) * std::size_t(width) + std::size_t(x)]; }
    bool Contains(int x, int y) const { return x >= 0 && y >= 0 && x < width && y < height; }
};

// Paints one picture over another with its upper left corner at this place. What lies outside is lost.
void Paint(Picture& ground, const Picture& picture, int x, int y);

// The mean of squares of so many pixels. Both sizes are multiples of it.
Picture Shrink(const Picture& picture, int factor);

// Cuts the corners round.
void RoundCorners(Picture& picture, double radius);

// Gives see-through pixels the colour of their neighbours, so that no dark edge appears where the device mixes them.
void SpreadColors(Picture& picture);

}
